import {getContentItemFileName} from '#/catalogue/manifest/asset-kinds'
import type {ContentItem} from '#/catalogue/manifest/manifest.types'
import {getNGZipFolderPath, htmlBundleRootPath} from '#/core/file-system/app-paths'

/** Each edition has two folders, so that the previous version is kept while a new one is being downloaded. */
export const getFolderNames = (publicationId: string) => [publicationId, `${publicationId}_2`] as const

/**
 * The paths of an edition's files on the device. Editions are stored inside the folder of their reader engine (the script that
 * renders the pages), except for HTML bundles.
 */
export abstract class EditionFolders {
  abstract readonly publicationId: string
  abstract readonly readerVersion: string
  /** Defined by the subclasses, usually as `folderName` inside the folder of the reader engine. */
  abstract readonly publicationFolderPath: string
  /** Each new version is downloaded into the folder that the previous version doesn't use. */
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

  /** Other teams use this name for the same folder. */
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
  /**
   * Returns the path of a content item's file. This is an arrow function because it is also called without the manifest object.
   */
  getContentItemUrl = (item: ContentItem) => `${this.publicationFolderPath}/${getContentItemFileName(item)}`
}
