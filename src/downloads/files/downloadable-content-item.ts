import {getFileAddressPatterns} from '#/backend/downloads/download-session'
import {isZip} from '#/catalogue/manifest/asset-kinds'
import type {ContentItem} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {setContentUnzipped} from '#/downloads/actions'
import {DownloadableContentFile} from '#/downloads/files/downloadable-content-file'
import {getContentItemDownloadUrl} from '#/downloads/files/file-addresses'
import {getEncodingHeader} from '#/downloads/files/file-details'

/** An image or a ZIP archive that belongs to an article. */
export class DownloadableContentItem extends DownloadableContentFile {
  override subPriority = 2

  constructor(
    id: PublicationIdentifier,
    path: string,
    stateId: string,
    readonly contentItem: ContentItem,
    priority: number,
    zipPath?: string,
  ) {
    super(id, path, stateId, /* downloadId */ undefined, zipPath)
    this.priority = priority
    // Transfers of archives continue after the user has cancelled the download.
    this.cancelable = !isZip(contentItem)
  }

  override get downloadUrl() {
    const patterns = getFileAddressPatterns()
    return patterns ? getContentItemDownloadUrl(patterns, this.contentItem) : ''
  }

  override get customDownloadHeaders() {
    return getEncodingHeader(this.contentItem.contentItemType)
  }

  override get unzipAction() {
    return setContentUnzipped
  }
}
