import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {Store} from '#/core/store/store'
import {handleGracefulDownload} from '#/downloads/actions'
import {ADownloadableFile} from '#/downloads/files/downloadable-file'

export const GRACEFUL_ELEMENT = 'GRACEFUL_ELEMENT'

/**
 * Marks the end of an edition's files in the queue, and starts the completion check ("graceful" in names), which ends the
 * download when all files are stored. It isn't a file, but extends their class because the queue only accepts files.
 */
export class DownloadableGracefulElement extends ADownloadableFile {
  constructor(
    id: PublicationIdentifier,
    stateId: string,
    readonly manifest: AManifest,
  ) {
    super(id, /* resultingPath */ '', stateId)
    // This field contains the action that counts a received file for its edition. This element isn't counted.
    this.increaseReceivedDownloadPublication = undefined
  }

  /** Only files have a download record. */
  override get downloadState() {
    return undefined
  }

  startGracefulFlow(publicationPageId?: number) {
    void Store.dispatch(handleGracefulDownload({publicationPageId, manifest: this.manifest, pubId: this.pubIdentifier}))
  }
}
