import type {CopyText} from './clipboard.types'

export const copyText: CopyText = async text => {
  const {setStringAsync} = await import('expo-clipboard')
  await setStringAsync(text)
}
