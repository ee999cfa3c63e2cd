import {getContentItemFileName} from '#/catalogue/manifest/asset-kinds'
import type {ContentItem} from '#/catalogue/manifest/manifest.types'
import {getNGZipFolderPath, htmlBundleRootPath} from '#/core/file-system/app-paths'

/** Two, so that a new version can arrive while the one before it can still be read. */
export const getFolderNames = (publicationId: string) => [publicationId, `${publicationId}_2`] as const

/** Where an edition lies on the device: inside the folder of the reader engine that draws it, bundles on their own. */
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
  /** Device path of a content item's file; page records carry this function without their manifest. */
  getContentItemUrl = (item: ContentItem) => `${this.publicationFolderPath}/${getContentItemFileName(item)}`
}
