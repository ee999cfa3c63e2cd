import type {AManifest} from '#/catalogue/manifest/manifest'
import {type AMetadata, getContentMetadata} from '#/catalogue/metadata'

/** Values for the template of shared URLs, in the order of its placeholders "{0}" to "{6}". */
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

/** Removes lone surrogates, because `encodeURI` throws on them. A text that was cut off may end with one. */
const encode = (value: string | number = '') => encodeURI(String(value).replace(/[\ud800-\udfff]/gu, ''))

export const createSharingUrl = (template: string, values: SharedValues) =>
  template.replace(/\{([0-6])\}/g, (_, index) => encode(values[placeholders[Number(index)]!]))

export const getContentSharingTitle = (
  manifest: AManifest,
  metadata: AMetadata | undefined,
  pageNumber: number,
  contentId: number,
) => (getContentMetadata(manifest, metadata, pageNumber, contentId)?.metadata.title ?? '').replace(/<[^>]*>/g, '')
