import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {forgetEdition} from '#/catalogue/open-edition/kept-editions'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {
  selectAllPublicationIterator,
  selectContentPackagePublications,
  selectPublication,
  selectPublicationById,
} from '#/catalogue/publication-lists/list-lookups'
import {getIdsOfStoredManifests, getManifestInForce} from '#/catalogue/stored-manifests'
import {nextGenRootPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import {removeDownloadInProgress, setTotalDownloadPublication} from '#/downloads/actions'
import {isInHands} from '#/downloads/asset-queue/file-handling'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'
import {hasLostFiles} from '#/downloads/files/lost-files'
import {archivePublicationsWithIds} from '#/downloads/lifecycle/archive'
import {deleteFromDataFolder} from '#/downloads/lifecycle/delete-from-data-folder'
import {canTellLeftovers, findFoldersOf, isTransferred} from '#/downloads/lifecycle/edition-places'
import {removing, untilNothingIsRemoved} from '#/downloads/lifecycle/removals'
import {isPubInUse} from '#/downloads/shown-edition'
import {selectInProgressDownloads} from '#/downloads/state/confirm-queue'
import {selectPublicationIdsOfFiles} from '#/downloads/state/file-selectors'
import {finishedZippableDownload, progressIsComplete} from '#/downloads/state/predicates'
import {selectDownloadPublication, selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

/** Removes versions that newer ones have replaced, and what an application left that ended before it could write it down. */
export const removeLeftovers = removing(async () => {
  // An edition that is just being removed has lost its record before its files.
  await untilNothingIsRemoved()
  if (!(await canTellLeftovers())) return
  try {
    await settleForgottenEditions()
    await removeForgottenTransfers(await removeForgottenFolders())
    await removeForgottenReports()
  } catch (error) {
    FileLog.error('removeLeftovers failed', undefined, error)
  }
})

/** Their records were not written any more, or were lost with a damaged state. */
async function settleForgottenEditions() {
  const known = read(selectDownloadPublicationIdentifiers)
  await Promise.all(known.filter(isUnended).map(findWhole))

  const knownIds = known.map(({publicationId}) => publicationId)
  const forgotten = (await getIdsOfStoredManifests()).filter(publicationId => !knownIds.includes(publicationId))
  const isFound = await Promise.all(forgotten.map(findAgain))
  const useless = forgotten.filter((_id, index) => !isFound[index])
  await archivePublicationsWithIds(useless.map(publicationId => ({publicationId, contentPackageId: '', downloadToken: ''})))
}

function isUnended(id: PublicationIdentifier) {
  const {isDownloaded, isSingleArticleOpen} = read(selectDownloadPublication(id)) ?? {}
  return !isDownloaded && !isSingleArticleOpen
}

/** Every file may have come, though neither that nor the end of the download was written. */
async function findWhole(id: PublicationIdentifier) {
  const record = read(selectDownloadPublication(id))
  const hasFailed = record?.error || record?.isManifestInDoubt
  const manifest = hasFailed ? undefined : await getManifestInForce(id.publicationId)
  if (!(manifest instanceof ManifestV1) || !areArchivesUnpacked(manifest, progressIsComplete(record))) return
  await findAgain(id.publicationId)
}

/** Half an archive looks like a whole one, but for its record. Those of editions go once all files have been counted. */
const areArchivesUnpacked = (manifest: ManifestV1, areAllCounted: boolean) =>
  getAllDownloadableAssets(manifest)
    .filter(({zipPath}) => zipPath)
    .every(({isProgram, downloadState}) => (isProgram || downloadState ? finishedZippableDownload(downloadState) : areAllCounted))

/** An edition of which everything is here counts as downloaded again, provided that the lists can say what it is. */
async function findAgain(publicationId: string) {
  const id = read(state => selectPublicationById(state, publicationId))
  const manifest = id && (await getManifestInForce(publicationId))
  if (!manifest || !manifest.pages.length || (await hasLostFiles(manifest))) return false
  const record = read(selectDownloadPublication(id))
  // Somebody has asked for it meanwhile: its files are being counted.
  if (record?.isDownloading) return false
  const {downloadToken, contentPackageId} = {...id, ...record}
  const isWhole = {isDownloaded: true, version: manifest.issueVersion, received: record?.total}
  await Store.dispatch(setTotalDownloadPublication({id, payload: {downloadToken, contentPackageId, ...isWhole}}))
  return true
}

/** Every known edition has one folder; one of which a file came after its removal has none. Gives those that stay. */
async function removeForgottenFolders() {
  const onDevice = read(selectDownloadPublicationIdentifiers)
  const manifests = await Promise.all(onDevice.map(({publicationId}) => getManifestInForce(publicationId)))
  const untold = onDevice.filter((id, index) => !manifests[index] || isPubInUse(id))
  const inForce = manifests.map(manifest => manifest?.publicationFolderPath)

  const listed = [...selectAllPublicationIterator(read(selectContentPackagePublications))]
  const withFiles = read(selectPublicationIdsOfFiles)
  const known = new Set([...[...listed, ...onDevice].map(({publicationId}) => publicationId), ...withFiles])
  for (const {publicationId} of untold) known.delete(publicationId)
  const folders = await findFoldersOf([...known])
  await Promise.all(folders.filter(folder => !inForce.includes(folder)).map(deleteFromDataFolder))
  // What is kept in memory may describe a version that another window has replaced.
  for (const publicationId of known) forgetEdition(publicationId)
  const remaining = folders.filter(folder => inForce.includes(folder))
  const isOfUnended = (folder: string) => isUnended(onDevice[inForce.indexOf(folder)]!)
  return {unended: remaining.filter(isOfUnended), ended: remaining.filter(folder => !isOfUnended(folder))}
}

/** Archives lie beside the engines and in the folders of editions, until they are unpacked. */
async function removeForgottenTransfers({unended, ended}: Awaited<ReturnType<typeof removeForgottenFolders>>) {
  const listAll = async (folders: string[]) => (await Promise.all(folders.map(listPaths))).flat()
  // In an edition that hasn't come to its end, an archive tells that it was never unpacked.
  const parts = (await listAll(unended)).filter(path => path.endsWith('.part'))
  const transferred = [...(await listAll([nextGenRootPath, ...ended])).filter(isTransferred), ...parts]
  const forgotten = transferred.filter(path => !isInHands(path.replace(/\.[^.]+\.part$/, '')))
  await Promise.all(forgotten.map(deleteFromDataFolder))
}

/** Only downloads of listed editions are reported as aborted. */
async function removeForgottenReports() {
  if (!Object.keys(read(selectContentPackagePublications)).length) return
  for (const {downloadID, publicationId} of Object.values(read(selectInProgressDownloads))) {
    if (!read(selectPublication(publicationId))) await Store.dispatch(removeDownloadInProgress(downloadID))
  }
}
