import {getFileAddressPatterns} from '#/backend/downloads/download-session'
import type {ManifestAsset} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {setContentUnzipped} from '#/downloads/actions'
import {DownloadableContentFile} from '#/downloads/files/downloadable-content-file'
import {getContentAssetDownloadUrl} from '#/downloads/files/file-addresses'
import {getDeviceKind, getEncodingHeader} from '#/downloads/files/file-details'

/** The HTML file that contains an article in its printed layout. */
export class DownloadableContentAsset extends DownloadableContentFile {
  override subPriority = 2

  constructor(
    id: PublicationIdentifier,
    path: string,
    stateId: string,
    priority: number,
    readonly contentAsset: ManifestAsset,
  ) {
    super(id, path, stateId)
    this.priority = priority
  }

  override get downloadUrl() {
    const patterns = getFileAddressPatterns()
    return patterns ? getContentAssetDownloadUrl(patterns, this.contentAsset, getDeviceKind()) : ''
  }

  override get customDownloadHeaders() {
    return getEncodingHeader(this.contentAsset.type)
  }

  override get unzipAction() {
    return setContentUnzipped
  }
}
