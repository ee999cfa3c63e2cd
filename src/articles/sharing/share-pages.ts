import {format} from 'date-fns/format'

import {config} from '#/core/config/config'
import {isAndroid} from '#/core/device/device-info'
import {copyFile, deletePath} from '#/core/file-system/files'
import {TEMP_DIR} from '#/core/file-system/paths'
import {setTimeoutPromise} from '#/core/wait'
import {t} from '#/i18n/translate'
import {buildSettings} from '#/platform/build-settings'

import {shareText} from './share-address'

/**
 * Milliseconds before the copies of the shared files are deleted on Android. Other apps may still read them after the share sheet
 * has closed. The result of the sharing is returned only afterwards.
 */
const DELETE_DELAY_MILLIS = 10_000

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

export async function openNativePdfSharingDialog(files: SharedPdf[], title?: string, message?: string) {
  const copies = files.map(({url, fileName}) => ({url, copyPath: `${TEMP_DIR}/${fileName}.pdf`}))
  try {
    await Promise.all(copies.map(({url, copyPath}) => copyFile(url, copyPath)))
    const subject = title ?? t('sharing.title', {clientName: config.appName})
    const urls = copies.map(({copyPath}) => encodeURI(`file://${copyPath}`).replace(/[?#]/g, encodeURIComponent))
    const attachments = urls.length > 0 ? {type: 'application/pdf', urls} : {}
    const {success, dismissed} = await shareText({title: subject, subject, message, ...attachments})
    return {success, activityType: dismissed ? 'dismissedAction' : 'sharedAction'}
  } catch {
    return {success: false}
  } finally {
    if (isAndroid()) await setTimeoutPromise(DELETE_DELAY_MILLIS)
    await Promise.all(copies.map(({copyPath}) => deletePath(copyPath)))
  }
}
