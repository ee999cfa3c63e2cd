import {selectAllPublicationIterator, selectContentPackagePublications} from '#/catalogue/publication-lists/list-lookups'
import {getIdsOfStoredManifests, getManifestInForce} from '#/catalogue/stored-manifests'
import {nextGenRootPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {FileLog} from '#/core/file-log/file-log'
import {isInHands} from '#/downloads/asset-queue/file-handling'
import {archivePublicationsWithIds} from '#/downloads/lifecycle/archive'
import {deleteFromDataFolder} from '#/downloads/lifecycle/delete-from-data-folder'
import {findFoldersOf, isTransferred} from '#/downloads/lifecycle/edition-places'
import {removing} from '#/downloads/lifecycle/removals'
import {selectIsPubOpen} from '#/downloads/shown-edition'
import {selectDownloadInProgress, selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'
import {otherWindows} from '#/platform/other-windows'

/** Removes versions that newer ones have replaced, and what an application left that ended before it could write it down. */
export const removeLeftovers = removing(async () => {
  // What arrives just now, or is open in another window, would look the same.
  if (read(selectDownloadInProgress) || (await otherWindows.areOpen())) return
  try {
    await removeForgottenEditions()
    await removeForgottenFolders()
    await removeForgottenTransfers()
  } catch (error) {
    FileLog.error('removeLeftovers failed', undefined, error)
  }
})

async function removeForgottenEditions() {
  const known = read(selectDownloadPublicationIdentifiers).map(({publicationId}) => publicationId)
  const forgotten = (await getIdsOfStoredManifests()).filter(publicationId => !known.includes(publicationId))
  await archivePublicationsWithIds(forgotten.map(publicationId => ({publicationId, contentPackageId: '', downloadToken: ''})))
}

/** Every known edition has one folder; one that isn't on the device, though a file came after its removal, has none. */
async function removeForgottenFolders() {
  const onDevice = read(selectDownloadPublicationIdentifiers)
  const manifests = await Promise.all(onDevice.map(({publicationId}) => getManifestInForce(publicationId)))
  const untold = onDevice.filter((id, index) => !manifests[index] || selectIsPubOpen(id))
  const inForce = manifests.map(manifest => manifest?.publicationFolderPath)

  const listed = [...selectAllPublicationIterator(read(selectContentPackagePublications))]
  const known = new Set([...listed, ...onDevice].map(({publicationId}) => publicationId))
  for (const {publicationId} of untold) known.delete(publicationId)
  const folders = await findFoldersOf([...known])
  await Promise.all(folders.filter(folder => !inForce.includes(folder)).map(deleteFromDataFolder))
}

/** Archives of reader engines lie beside them until they are unpacked. */
async function removeForgottenTransfers() {
  const transferred = (await listPaths(nextGenRootPath)).filter(isTransferred)
  const forgotten = transferred.filter(path => !isInHands(path.replace(/\.zip\..*/, '.zip')))
  await Promise.all(forgotten.map(deleteFromDataFolder))
}
