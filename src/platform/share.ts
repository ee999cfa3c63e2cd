import type {OpenShareSheet} from './share.types'

export const openShareSheet: OpenShareSheet = async options => {
  const {default: Share} = await import('react-native-share')
  const {
    success,
    message,
    dismissedAction = false,
  } = await Share.open({...options, failOnCancel: false, useInternalStorage: true})
  return {success, message, dismissed: dismissedAction}
}
