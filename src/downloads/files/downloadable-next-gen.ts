import {getFileAddressPatterns} from '#/backend/downloads/download-session'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {IMPORTANT_NG_ASSETS} from '#/core/constants'
import * as actions from '#/downloads/actions'
import {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {getNGZipUrl} from '#/downloads/files/file-addresses'
import {getFileRecord} from '#/downloads/files/file-details'

/** The reader engine: the publisher's script that renders the pages. Editions with the same engine version share it. */
export class DownloadableNextGen extends ADownloadableFile {
  override cancelable = false
  override subPriority = 1
  override isExecutable = true
  override importantAssets = IMPORTANT_NG_ASSETS

  constructor(id: PublicationIdentifier, path: string, readerVersion: string, zipPath: string) {
    super(id, path, /* stateId */ readerVersion, /* downloadId */ readerVersion, zipPath)
  }

  override get downloadUrl() {
    const patterns = getFileAddressPatterns()
    return patterns ? getNGZipUrl(patterns, this.downloadId) : ''
  }

  override get downloadState() {
    return getFileRecord('nextGen', this.stateId)
  }

  override get startDownloadAction() {
    return actions.downloadNextGenStart
  }

  override get finishedDownloadAction() {
    return actions.downloadNextGenSuccess
  }

  override get failAction() {
    return actions.downloadNextGenFail
  }

  override get unzipAction() {
    return actions.setNextGenUnzipped
  }
}
