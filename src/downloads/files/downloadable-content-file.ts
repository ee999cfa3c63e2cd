import * as actions from '#/downloads/actions'
import {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {getFileRecord} from '#/downloads/files/file-details'

/** Files that are recorded in `download.contentItems`. */
export abstract class DownloadableContentFile extends ADownloadableFile {
  override get downloadState() {
    return getFileRecord('contentItems', this.stateId)
  }

  override get startDownloadAction() {
    return actions.downloadContentStart
  }

  override get finishedDownloadAction() {
    return actions.downloadContentSuccess
  }

  override get failAction() {
    return actions.downloadContentFail
  }
}
