import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {deletePublicationFromDict, deletePublicationsFromDict} from '#/catalogue/publication-lists/publication-list-actions'
import {getPublicationManifest, removePublicationManifest} from '#/catalogue/stored-manifests'
import {removePublicationPageIndex} from '#/core/device-keys/reading-positions'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import * as actions from '#/downloads/actions'
import {findFoldersOf} from '#/downloads/lifecycle/edition-folders'
import {deleteFileRecords} from '#/downloads/lifecycle/file-records'
import {withNewDownloadsBlocked} from '#/downloads/lifecycle/removals'
import {isPubInUse} from '#/downloads/shown-edition'
import {selectDownloadPublication, selectIsDownloaded, selectIsDownloading} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {deleteFromDataFolder} from '#/downloads/transfer/delete-from-data-folder'
import {otherWindows} from '#/platform/other-windows'

type Id = PublicationIdentifier

const getLogDetails = ({publicationId, contentPackageId}: Id) => ({
  publicationID: publicationId,
  contentPackageID: contentPackageId,
})

/**
 * Deletes the manifest and the file records of an edition. Returns the edition's folder, because only the manifest contains its
 * path. Returns undefined if the edition has no manifest.
 */
async function deleteManifestAndRecords(id: Id) {
  FileLog.log('deletePublication', getLogDetails(id))
  const manifest = await getPublicationManifest(id.publicationId)
  if (!manifest) return undefined
  await deleteFileRecords(id)
  const isManifestDeleted = await removePublicationManifest(id.publicationId).then(
    () => true,
    () => false,
  )
  return {id, folder: manifest.publicationFolderPath, isManifestDeleted}
}

/** Removes the files of several editions. The folders are listed only once for all of them, as there may be hundreds. */
async function deletePublications(ids: Id[]) {
  const results = await Promise.all(ids.map(deleteManifestAndRecords))
  const deletedEditions = results.filter(result => result !== undefined)
  if (!deletedEditions.length) return
  // Another version of an edition may be stored in a second folder, whose path isn't in the manifest.
  const foldersOnDevice = await findFoldersOf(deletedEditions.map(({id}) => id.publicationId))
  const folders = new Set([...deletedEditions.map(({folder}) => folder), ...foldersOnDevice])
  await Promise.all([...folders].map(deleteFromDataFolder))
  // Editions that the publisher no longer lists only stay in the catalogue while they are on the device. Their entries are
  // deleted after the folders: if the process is killed in between, the next clean-up needs the entries to find the folders.
  for (const {id} of deletedEditions) {
    const isUnlisted = selectNow(selectPublication(id))?.canBeShownOnKiosque === false
    if (isUnlisted) await Store.dispatch(deletePublicationFromDict(id))
  }
  // If the storage was full, the manifest could not be removed above, because a database needs free space even to delete an
  // entry. Now that the files are deleted, there is enough space.
  for (const {id, isManifestDeleted} of deletedEditions) {
    if (!isManifestDeleted) await removePublicationManifest(id.publicationId)
    await removePublicationPageIndex(id.publicationId)
  }
}

/** The latest removal of each edition, by publication id. */
const latestRemovals = new Map<string, Promise<void>>()

export const waitForRemoval = async ({publicationId}: Pick<Id, 'publicationId'>) => latestRemovals.get(publicationId)

/** Returns a function that checks whether the removal of an edition has started since this call. */
export function createRemovalCheck() {
  const removalsBefore = new Map(latestRemovals)
  return (publicationId: string) => latestRemovals.get(publicationId) !== removalsBefore.get(publicationId)
}

async function removeEditions(ids: Id[]) {
  FileLog.log('archivePublication', {publications: ids.map(getLogDetails)})
  try {
    const hasRecords = ids.some(id => selectNow(selectDownloadPublication(id)))
    await Store.dispatch(actions.removePublicationsStatus(ids))
    // Persists the change before the manifests are deleted. Otherwise, if the process were killed in between, editions without a
    // manifest would count as downloaded.
    if (hasRecords) await Store.flushPersistor()
    await deletePublications(ids)
  } catch (error) {
    FileLog.error('archivePublication failed', undefined, error)
  }
}

/** Removes ("archives") editions from the device, except those that are open or being downloaded. */
export const archivePublicationsWithIds = withNewDownloadsBlocked(async (ids: Id[]) => {
  // If another browser window is open, it may be downloading the incomplete editions.
  const mayBeDownloading = await otherWindows.areOpen()
  const isBusy = (id: Id) => selectNow(selectIsDownloading(id)) || (mayBeDownloading && !selectNow(selectIsDownloaded(id)))
  const removable = ids.filter(id => !isBusy(id) && !isPubInUse(id))
  const removal = removeEditions(removable)
  // `waitForRemoval()` returns this promise.
  for (const {publicationId} of removable) latestRemovals.set(publicationId, removal)
  await removal
})

/** Removes editions from the device and from the catalogue, except those that are open. */
export async function removePublications(ids: Id[]) {
  try {
    const closedIds = ids.filter(id => !isPubInUse(id))
    // Archiving means deleting the files.
    await archivePublicationsWithIds(closedIds)
    await Store.dispatch(deletePublicationsFromDict(closedIds))
    FileLog.log('removePublications done')
  } catch (error) {
    FileLog.error('removePublication failed', undefined, error)
  }
}

/** Removes an edition in the earliest folder layout, in which its folder is named after the issue. */
export const deleteContentPackageFolderManifestv0 = withNewDownloadsBlocked(async (id: Id) => {
  FileLog.log('deleteContentPackageFolderManifestv0', getLogDetails(id))
  await Store.dispatch(actions.removePublicationsStatus([id]))
  const manifest: AManifest | undefined = await getPublicationManifest(id.publicationId)
  if (!manifest) return
  await deleteFileRecords(id)
  await removePublicationManifest(id.publicationId)
  // The folder is inside that of the edition's reader engine, and HTML bundles have no reader engine.
  if (!manifest.isHtmlBundle) await deleteFromDataFolder(`${manifest.readerFolderPath}/${id.contentPackageId}`)
  await removePublicationPageIndex(id.publicationId)
})
