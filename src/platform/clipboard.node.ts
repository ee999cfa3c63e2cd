import type {CopyText} from './clipboard.types'

export const clipboard = {text: ''}

export const copyText: CopyText = async text => void (clipboard.text = text)
