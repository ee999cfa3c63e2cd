import {getFileAddressPatterns} from '#/backend/downloads/download-session'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import * as actions from '#/downloads/actions'
import {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {getPreviewUrl} from '#/downloads/files/file-addresses'
import {getFileRecord} from '#/downloads/files/file-details'
import {ESizes} from '#/downloads/files/image-sizes'

/** The small image of a page that has a card but no preview in the manifest. The server provides it at the URL of a preview. */
export class DownloadablePageCard extends ADownloadableFile {
  override cancelable = false

  constructor(id: PublicationIdentifier, path: string, recordKey: string, pageId: string, priority: number) {
    super(id, path, /* stateId */ recordKey, /* downloadId */ pageId)
    this.priority = priority
  }

  override get downloadUrl() {
    const patterns = getFileAddressPatterns()
    return patterns && this.downloadId ? getPreviewUrl(patterns, /* pageId */ Number(this.downloadId), ESizes.MEDIUM) : ''
  }

  override get downloadState() {
    return getFileRecord('cards', this.stateId)
  }

  override get startDownloadAction() {
    return actions.downloadCardStart
  }

  override get finishedDownloadAction() {
    return actions.downloadCardSuccess
  }

  override get failAction() {
    return actions.downloadCardFail
  }
}
