import {forgetEdition} from '#/catalogue/open-edition/kept-editions'
import {
  selectAllPublicationIterator,
  selectContentPackagePublications,
  selectPublication,
} from '#/catalogue/publication-lists/list-lookups'
import {getIdsOfStoredManifests, getManifestInForce} from '#/catalogue/stored-manifests'
import {nextGenRootPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import {removeDownloadInProgress} from '#/downloads/actions'
import {isInHands} from '#/downloads/asset-queue/file-handling'
import {archivePublicationsWithIds} from '#/downloads/lifecycle/archive'
import {deleteFromDataFolder} from '#/downloads/lifecycle/delete-from-data-folder'
import {canTellLeftovers, findFoldersOf, isTransferred} from '#/downloads/lifecycle/edition-places'
import {removing} from '#/downloads/lifecycle/removals'
import {selectIsPubOpen} from '#/downloads/shown-edition'
import {selectInProgressDownloads} from '#/downloads/state/confirm-queue'
import {selectPublicationIdsOfFiles} from '#/downloads/state/file-selectors'
import {selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

/** Removes versions that newer ones have replaced, and what an application left that ended before it could write it down. */
export const removeLeftovers = removing(async () => {
  if (!(await canTellLeftovers())) return
  try {
    await removeForgottenEditions()
    await removeForgottenTransfers(await removeForgottenFolders())
    await removeForgottenReports()
  } catch (error) {
    FileLog.error('removeLeftovers failed', undefined, error)
  }
})

async function removeForgottenEditions() {
  const known = read(selectDownloadPublicationIdentifiers).map(({publicationId}) => publicationId)
  const forgotten = (await getIdsOfStoredManifests()).filter(publicationId => !known.includes(publicationId))
  await archivePublicationsWithIds(forgotten.map(publicationId => ({publicationId, contentPackageId: '', downloadToken: ''})))
}

/** Every known edition has one folder; one of which a file came after its removal has none. */
async function removeForgottenFolders() {
  const onDevice = read(selectDownloadPublicationIdentifiers)
  const manifests = await Promise.all(onDevice.map(({publicationId}) => getManifestInForce(publicationId)))
  const untold = onDevice.filter((id, index) => !manifests[index] || selectIsPubOpen(id))
  const inForce = manifests.map(manifest => manifest?.publicationFolderPath)

  const listed = [...selectAllPublicationIterator(read(selectContentPackagePublications))]
  const withFiles = read(selectPublicationIdsOfFiles)
  const known = new Set([...[...listed, ...onDevice].map(({publicationId}) => publicationId), ...withFiles])
  for (const {publicationId} of untold) known.delete(publicationId)
  const folders = await findFoldersOf([...known])
  await Promise.all(folders.filter(folder => !inForce.includes(folder)).map(deleteFromDataFolder))
  // What is kept in memory may describe a version that another window has replaced.
  for (const publicationId of known) forgetEdition(publicationId)
  return folders.filter(folder => inForce.includes(folder))
}

/** Beside the engines lie their archives, until they are unpacked. */
async function removeForgottenTransfers(editionFolders: string[]) {
  const archives = (await listPaths(nextGenRootPath)).filter(isTransferred)
  const parts = (await Promise.all(editionFolders.map(listPaths))).flat().filter(path => path.endsWith('.part'))
  const forgotten = [...archives, ...parts].filter(path => !isInHands(path.replace(/\.[^.]+\.part$/, '')))
  await Promise.all(forgotten.map(deleteFromDataFolder))
}

/** Only downloads of listed editions are reported as aborted. */
async function removeForgottenReports() {
  if (!Object.keys(read(selectContentPackagePublications)).length) return
  for (const {downloadID, publicationId} of Object.values(read(selectInProgressDownloads))) {
    if (!read(selectPublication(publicationId))) await Store.dispatch(removeDownloadInProgress(downloadID))
  }
}
