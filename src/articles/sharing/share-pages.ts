import {format} from 'date-fns/format'

import {config} from '#/core/config/config'
import {isAndroid} from '#/core/device/device-info'
import {copyFile, deletePath} from '#/core/file-system/files'
import {TEMP_DIR} from '#/core/file-system/paths'
import {setTimeoutPromise} from '#/core/wait'
import {t} from '#/i18n/translate'
import {buildSettings} from '#/platform/build-settings'

import {shareText} from './share-address'

/** Milliseconds that other apps have on Android to read the shared files after the share sheet has closed. */
const ANDROID_READ_MILLIS = 10_000

export interface SharedPdf {
  url: string
  /** File name without extension. */
  fileName: string
}

const sanitizeCategoryName = (text: string) =>
  text
    .replace(/[/\\]+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()

/** The file name of a shared page. */
export function createSharingPdfUrl(pageNumber = 1, category = '') {
  const client = buildSettings.CLIENT.toUpperCase().split('').join('.')
  const name = [format(new Date(), 'yyyyMMdd'), client, sanitizeCategoryName(category)].filter(Boolean).join('_')
  return `${name} ${pageNumber}`
}

/**
 * Shares copies of the files and deletes them before it returns. Await each call before the next one, because their copies may
 * have the same names.
 */
export async function openNativePdfSharingDialog(files: SharedPdf[], title?: string, message?: string) {
  const copies = files.map(({url, fileName}) => ({url, copyPath: `${TEMP_DIR}/${fileName}.pdf`}))
  try {
    await Promise.all(copies.map(({url, copyPath}) => copyFile(url, copyPath)))
    const subject = title ?? t('sharing.title', {clientName: config.appName})
    // `encodeURI` doesn't encode ? and #, which would end the path.
    const urls = copies.map(({copyPath}) => encodeURI(`file://${copyPath}`).replace(/[?#]/g, encodeURIComponent))
    const attachments = urls.length > 0 ? {type: 'application/pdf', urls} : {}
    const {success, dismissed} = await shareText({title: subject, subject, message, ...attachments})
    return {success, activityType: dismissed ? 'dismissedAction' : 'sharedAction'}
  } catch {
    return {success: false}
  } finally {
    // On Android, the share sheet closes before the other app has read the files.
    if (isAndroid()) await setTimeoutPromise(ANDROID_READ_MILLIS)
    await Promise.all(copies.map(({copyPath}) => deletePath(copyPath)))
  }
}
