import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {Store} from '#/core/store/store'
import {deleteCardsForPublication, deleteContentForPublication, deletePagesForPublication, recordFiles} from '#/downloads/actions'
import {checkFiles} from '#/downloads/files/check-files'

/** Deletes the records of the edition's files, but not the record of the edition. */
export async function deleteFileRecords({publicationId}: Pick<PublicationIdentifier, 'publicationId'>) {
  await Store.dispatch(deletePagesForPublication(publicationId))
  await Store.dispatch(deleteContentForPublication(publicationId))
  await Store.dispatch(deleteCardsForPublication(publicationId))
}

/**
 * Creates file records for an edition that has lost some of its files. Complete editions have no file records, so without this
 * all files would be fetched again, and no page could be displayed meanwhile.
 */
export async function recordPresentFiles(manifest: AManifest) {
  const {present} = await checkFiles(manifest)
  // Reader engines (`isExecutable`) still have their records, because other editions use them too.
  const files = present.filter(({isExecutable}) => !isExecutable)
  const archives = files.filter(({zipPath}) => zipPath)
  // Pages, articles and cards are recorded with different actions, so each file provides the creators of its actions.
  const actions = [
    ...files.map(file => file.finishedDownloadAction(file.stateId)),
    ...archives.map(file => file.unzipAction!(file.stateId)),
  ]
  // One dispatch for all files: every dispatch re-renders the open edition.
  await Store.dispatch(recordFiles(actions))
}
