import {getFileAddressPatterns} from '#/backend/downloads/download-session'
import {isHTMLBundle, isHtml, isPdf, isPreview} from '#/catalogue/manifest/asset-kinds'
import type {ManifestAsset} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import * as actions from '#/downloads/actions'
import {ADownloadableFile} from '#/downloads/files/downloadable-file'
import * as addresses from '#/downloads/files/file-addresses'
import {getDeviceKind, getEncodingHeader, getFileRecord} from '#/downloads/files/file-details'

/** The PDF, HTML file, preview or bundle of a page, or the bundle of a whole edition. */
export class DownloadablePageAsset extends ADownloadableFile {
  override cancelable = false
  override subPriority = 1

  constructor(
    id: PublicationIdentifier,
    path: string,
    stateId: string,
    priority: number,
    readonly pageAsset: ManifestAsset,
    zipPath?: string,
  ) {
    super(id, path, stateId, /* downloadId */ undefined, zipPath)
    this.priority = priority
  }

  override get downloadUrl() {
    const patterns = getFileAddressPatterns()
    if (!patterns) return ''
    const pageId = Number(this.pageAsset.id)
    if (isPdf(this.pageAsset)) return addresses.getPdfUrl(patterns, pageId)
    if (isHtml(this.pageAsset)) return addresses.getHtmlPageUrl(patterns, pageId, getDeviceKind())
    if (isPreview(this.pageAsset)) return addresses.getPreviewUrl(patterns, pageId, addresses.getImageSize())
    return isHTMLBundle(this.pageAsset) ? addresses.getHTMLBundleZipUrl(patterns, this.pageAsset.id) : ''
  }

  override get downloadState() {
    return getFileRecord('pages', this.stateId)
  }

  override get customDownloadHeaders() {
    return getEncodingHeader(this.pageAsset.type)
  }

  override get startDownloadAction() {
    return actions.downloadPageStart
  }

  override get finishedDownloadAction() {
    return actions.downloadPageSuccess
  }

  override get failAction() {
    return actions.downloadPageFail
  }

  override get unzipAction() {
    return actions.setHTMLBundleUnzipped
  }
}
