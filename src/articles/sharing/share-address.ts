import {config} from '#/core/config/config'
import {isIos} from '#/core/device/device-info'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import {t} from '#/i18n/translate'
import {openShareSheet} from '#/platform/share'
import type {ShareOptions} from '#/platform/share.types'

export interface SharedImage {
  filename: string
  /** The image as a data URI. */
  dataURI: string
}

interface ShareResult {
  success: boolean
  activityType?: string
}

/**
 * Converts an image that a web page provides. Only data URIs are accepted, so that the page can't share files of the device.
 * Slashes in the file name are replaced, so that it can't contain a path.
 */
const toSharedFiles = ({filename, dataURI}: SharedImage) =>
  dataURI.startsWith('data:') ? {urls: [dataURI], fileNames: [filename.replace(/[/\\]+/g, ' ')]} : {}

/** Opens the share sheet. If the platform has none, the text is copied and the user is informed. */
export async function shareText(options: ShareOptions) {
  const result = await openShareSheet(options)
  if (result.message === 'COPIED') alert(t('sharing.copied'))
  return result
}

/** Opens the share sheet for a URL. A failure is returned as a result, not thrown. */
export async function openNativeSharingDialog(
  url: string,
  title?: string,
  message?: string,
  image?: SharedImage,
): Promise<ShareResult> {
  const subject = title || t('sharing.title', {clientName: config.appName})
  const text = message ? `${message}\n\n${url}` : url
  try {
    const result = await shareText({title: subject, subject, message: text, ...(image && toSharedFiles(image))})
    const selectedAction = result.message
    return {success: result.success, activityType: selectedAction}
  } catch (error) {
    const wasSheetDismissed = !isIos() && String(error).includes('User did not share')
    // Closing the share sheet isn't a failure. On iOS, it never causes an error.
    if (wasSheetDismissed) return {success: true}
    FileLog.warning(`Sharing failed on ${isIos() ? 'iOS' : 'Android'}`, undefined, error)
    return {success: false}
  }
}
