import type {OpenShareSheet} from './share.types'

export const openShareSheet: OpenShareSheet = async ({fileNames, ...options}) => {
  const {default: Share} = await import('react-native-share')
  const {
    success,
    message,
    dismissedAction = false,
  } = await Share.open({
    ...options,
    ...(fileNames && {filenames: fileNames, useInternalStorage: true}),
    failOnCancel: false,
  })
  return {success, message, dismissed: dismissedAction}
}
