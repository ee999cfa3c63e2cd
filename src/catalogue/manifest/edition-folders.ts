import {getContentItemFileName} from '#/catalogue/manifest/asset-kinds'
import type {ContentItem} from '#/catalogue/manifest/manifest.types'
import {getNGZipFolderPath, htmlBundleRootPath} from '#/core/file-system/app-paths'

/** Each edition has two folders, so that a new version can be downloaded while the previous one can still be read. */
export const getFolderNames = (publicationId: string) => [publicationId, `${publicationId}_2`] as const

/** The paths of an edition on the device. Editions are inside the folder of their reader engine, except for HTML bundles. */
export abstract class EditionFolders {
  abstract readonly publicationId: string
  abstract readonly readerVersion: string
  abstract readonly publicationFolderPath: string
  abstract readonly isInSecondFolder: boolean

  get folderName() {
    return getFolderNames(this.publicationId)[this.isInSecondFolder ? 1 : 0]
  }

  get readerFolderPath() {
    return getNGZipFolderPath(this.readerVersion)
  }

  get readerZipPath() {
    return `${this.readerFolderPath}.zip`
  }

  get contentPackageFolderPath() {
    return this.publicationFolderPath
  }

  get HTMLBundleFolderPath() {
    return htmlBundleRootPath
  }

  get HTMLBundlePublicationFolderPath() {
    return `${this.HTMLBundleFolderPath}/${this.folderName}`
  }

  getPreviewPath = (pageId: number) => `${this.publicationFolderPath}/preview-${pageId}.jpg`
  getHtmlPagePath = (pageId: number) => `${this.publicationFolderPath}/page-${pageId}.html`
  getHtmlBundlePagePath = (relativePath: string) => `${this.HTMLBundlePublicationFolderPath}/${relativePath}`
  getContentItemFolderPath = (item: ContentItem) => `${this.publicationFolderPath}/${item.id}`
  /** Path of a content item's file. An arrow function, because pages hold a reference to it without the manifest. */
  getContentItemUrl = (item: ContentItem) => `${this.publicationFolderPath}/${getContentItemFileName(item)}`
}
