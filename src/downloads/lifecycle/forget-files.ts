import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {Store} from '#/core/store/store'
import {deleteCardsForPublication, deleteContentForPublication, deletePagesForPublication} from '#/downloads/actions'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'
import {isFileHere} from '#/downloads/files/lost-files'

/** Forgets what is known of each file of an edition, not the edition itself. */
export async function forgetFilesOf({publicationId}: Pick<PublicationIdentifier, 'publicationId'>) {
  await Store.dispatch(deletePagesForPublication(publicationId))
  await Store.dispatch(deleteContentForPublication(publicationId))
  await Store.dispatch(deleteCardsForPublication(publicationId))
}

/**
 * A complete edition knows nothing of its single files. One that lost some has to, so that the others stay and can be read.
 * One after the other, since the reader has it open.
 */
export async function recordKeptFiles(manifest: AManifest) {
  for (const file of getAllDownloadableAssets(manifest)) {
    if (file.isProgram || !(await isFileHere(file, manifest))) continue
    await Store.dispatch(file.finishedDownloadAction(file.stateId))
    if (file.zipPath) await Store.dispatch(file.unzipAction!(file.stateId))
  }
}
