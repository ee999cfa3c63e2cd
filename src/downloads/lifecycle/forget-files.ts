import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {Store} from '#/core/store/store'
import {deleteCardsForPublication, deleteContentForPublication, deletePagesForPublication, recordFiles} from '#/downloads/actions'
import {checkFiles} from '#/downloads/files/check-files'

/** Forgets what is known of each file of an edition, not the edition itself. */
export async function forgetFilesOf({publicationId}: Pick<PublicationIdentifier, 'publicationId'>) {
  await Store.dispatch(deletePagesForPublication(publicationId))
  await Store.dispatch(deleteContentForPublication(publicationId))
  await Store.dispatch(deleteCardsForPublication(publicationId))
}

/** A complete edition knows nothing of its single files. One that lost some has to, so that the others stay and can be read. */
export async function recordKeptFiles(manifest: AManifest) {
  const files = (await checkFiles(manifest)).present.filter(({isProgram}) => !isProgram)
  const archives = files.filter(({zipPath}) => zipPath)
  // In one step: each redraws the edition, which the reader has open.
  const records = [
    ...files.map(file => file.finishedDownloadAction(file.stateId)),
    ...archives.map(file => file.unzipAction!(file.stateId)),
  ]
  await Store.dispatch(recordFiles(records))
}
