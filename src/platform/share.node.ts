import type {OpenShareSheet, ShareOptions, ShareResult} from './share.types'

export const shareSheet = {
  opened: [] as ShareOptions[],
  result: {success: true, dismissed: false, message: ''} as ShareResult,
}

export const openShareSheet: OpenShareSheet = async options => {
  shareSheet.opened.push(options)
  return shareSheet.result
}
