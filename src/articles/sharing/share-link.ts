import {alert} from '#/core/alert'
import {config} from '#/core/config/config'
import {isAndroid} from '#/core/device-facts'
import {FileLog} from '#/core/file-log/file-log'
import {t} from '#/i18n/translate'
import {openShareSheet} from '#/platform/share'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {type AMetadata, getContentMetadata} from '#/catalogue/metadata'

/** What a title's template for shared addresses may name, in the order of its placeholders "{0}" to "{6}". */
export interface SharedValues {
  cpId?: string
  pubId?: string
  pageNumber?: number
  contentId?: number
  introduction?: string
  title?: string
  publicationPageId?: number
}

const placeholders = ['cpId', 'pubId', 'pageNumber', 'contentId', 'introduction', 'title', 'publicationPageId'] as const

export const createSharingUrl = (template: string, values: SharedValues) =>
  template.replace(/\{([0-6])\}/g, (_, place) => encodeURI(String(values[placeholders[Number(place)]!] ?? '')))

export const getContentSharingTitle = (
  manifest: AManifest,
  metadata: AMetadata | undefined,
  pageNumber: number,
  contentId: number,
) => (getContentMetadata(manifest, metadata, pageNumber, contentId)?.metadata.title ?? '').replace(/<[^>]*>/g, '')

interface SharedImage {
  filename: string
  dataURI: string
}

/** Offers an address to other applications. Closing the sheet counts as a success on Android, which doesn't tell. */
export async function openNativeSharingDialog(url: string, title?: string, message?: string, image?: SharedImage) {
  const subject = title || t('sharing.title', {clientName: config.appName})
  const files = image && {urls: [image.dataURI], filenames: [image.filename]}
  try {
    const sheet = {title: subject, subject, message: message ? `${message}\n\n${url}` : url, ...files}
    const {success, message: activityType} = await openShareSheet(sheet)
    if (activityType === 'COPIED') alert(t('sharing.copied'))
    return {success, activityType}
  } catch (error) {
    if (isAndroid() && String(error).includes('User did not share')) return {success: true}
    FileLog.warning(`Sharing failed on ${isAndroid() ? 'Android' : 'iOS'}`, undefined, error)
    return {success: false}
  }
}
