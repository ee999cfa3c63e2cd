import {config} from '#/core/config/config'
import {isIos} from '#/core/device/device-facts'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import {t} from '#/i18n/translate'
import {openShareSheet} from '#/platform/share'
import type {ShareOptions} from '#/platform/share.types'

export interface SharedImage {
  filename: string
  /** The picture itself, as a data address. */
  dataURI: string
}

interface ShareResult {
  success: boolean
  activityType?: string
}

/** An image comes from a page: it is content, never a file of this device, and its name no path. */
const toFiles = ({filename, dataURI}: SharedImage) =>
  dataURI.startsWith('data:') ? {urls: [dataURI], fileNames: [filename.replace(/[/\\]+/g, ' ')]} : {}

/** Where there is no share sheet the text is copied, and the reader told so. */
export async function shareText(options: ShareOptions) {
  const result = await openShareSheet(options)
  if (result.message === 'COPIED') alert(t('sharing.copied'))
  return result
}

/** Hands an address to the share sheet; a share that fails is a result, not an error. */
export async function openNativeSharingDialog(
  url: string,
  title?: string,
  message?: string,
  image?: SharedImage,
): Promise<ShareResult> {
  const subject = title || t('sharing.title', {clientName: config.appName})
  const text = message ? `${message}\n\n${url}` : url
  try {
    const result = await shareText({title: subject, subject, message: text, ...(image && toFiles(image))})
    return {success: result.success, activityType: result.message}
  } catch (error) {
    if (!isIos() && String(error).includes('User did not share')) return {success: true}
    FileLog.warning(`Sharing failed on ${isIos() ? 'iOS' : 'Android'}`, undefined, error)
    return {success: false}
  }
}
