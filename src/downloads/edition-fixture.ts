import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import type {ManifestPage, RawManifest} from '#/catalogue/manifest/manifest.types'

export const makePage = (publicationPageId: number, more: Partial<ManifestPage> = {}): ManifestPage => ({
  publicationPageId,
  pageNumber: publicationPageId,
  pageAssets: [{id: String(publicationPageId), type: 'application/pdf'}],
  ...more,
})

/** A printed edition of three pages with one file each. */
export const makeEdition = (more: Partial<RawManifest> = {}) =>
  new ManifestV1(makeManifest({publicationId: 12, pages: [makePage(1), makePage(2), makePage(3)], ...more}))
