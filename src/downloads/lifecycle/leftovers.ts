import type {AManifest} from '#/catalogue/manifest/manifest'
import {dropCachedEdition} from '#/catalogue/open-edition/edition-cache'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {
  selectAllPublicationIterator,
  selectContentPackagePublications,
  selectPublication,
  selectPublicationById,
} from '#/catalogue/publication-lists/list-lookups'
import {getIdsOfStoredManifests, getCompleteManifest, markAsComplete} from '#/catalogue/stored-manifests'
import {FileLog} from '#/core/file-log/file-log'
import {nextGenRootPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {Store} from '#/core/store/store'
import {removeDownloadInProgress, setTotalDownloadPublication} from '#/downloads/actions'
import {isFileBeingHandled} from '#/downloads/asset-queue/file-handling'
import type {PublicationDownloadState, PublicationDownloadStates} from '#/downloads/download.types'
import {checkFiles} from '#/downloads/files/check-files'
import {getTotalNumberDownloadableFiles} from '#/downloads/files/edition-files'
import {archivePublicationsWithIds, watchRemovals} from '#/downloads/lifecycle/archive'
import {canDetectLeftovers, findFoldersOf, isTransferred} from '#/downloads/lifecycle/edition-folders'
import {removing, waitForRemovals} from '#/downloads/lifecycle/removals'
import {isPubInUse} from '#/downloads/shown-edition'
import {selectInProgressDownloads} from '#/downloads/state/confirm-queue'
import {selectPublicationIdsOfFiles} from '#/downloads/state/file-selectors'
import {selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {deleteFromDataFolder} from '#/downloads/transfer/delete-from-data-folder'

/**
 * Deletes files that no edition needs, for example after an update or after the process was killed. Restores the missing records
 * of complete editions.
 */
export const removeLeftovers = removing(async () => {
  const isRemoved = watchRemovals()
  // Removing an edition deletes its record before its files. Without this wait, the record would be restored here.
  await waitForRemovals()
  const before = getRecords()
  if (!(await canDetectLeftovers())) return
  try {
    const manifests = await readManifests()
    await restoreOrRemoveUnrecordedEditions(manifests, before, isRemoved)
    await removeForgottenTransfers(await removeForgottenFolders(manifests))
    await removeForgottenReports()
  } catch (error) {
    FileLog.error('removeLeftovers failed', undefined, error)
  }
})

type Manifests = Map<string, AManifest | undefined>
type Removals = ReturnType<typeof watchRemovals>

async function readManifests(): Promise<Manifests> {
  const ids = await getIdsOfStoredManifests()
  const manifests = await Promise.all(ids.map(getCompleteManifest))
  return new Map(ids.map((publicationId, index) => [publicationId, manifests[index]]))
}

const getRecords = () => selectNow(({download}) => download.publications)

/**
 * Restores the missing download records of complete editions, and removes all other editions without a record. A record is
 * missing if the process was killed before it was persisted, or if the stored state was damaged.
 */
async function restoreOrRemoveUnrecordedEditions(manifests: Manifests, before: PublicationDownloadStates, isRemoved: Removals) {
  await Promise.all([...manifests].map(([publicationId, manifest]) => recordIfWhole(isRemoved, manifest, before[publicationId])))
  const unusable = [...manifests.keys()].filter(publicationId => !before[publicationId] && !getRecords()[publicationId])
  await archivePublicationsWithIds(unusable.map(publicationId => ({publicationId, contentPackageId: '', downloadToken: ''})))
}

/**
 * Restores the record of an edition whose manifest is marked as complete. `downloadToken` and `contentPackageId` are taken from
 * an existing record or from the publication lists.
 */
async function recordIfWhole(isRemoved: Removals, manifest?: AManifest, before?: PublicationDownloadState) {
  if (!manifest) return
  const {publicationId, issueVersion, isWhole} = manifest
  // Old releases marked only the records as complete, not the manifests.
  if (!isWhole) return getRecords()[publicationId]?.isDownloaded ? markAsComplete(publicationId) : undefined
  const version = issueVersion ?? before?.version
  if ((before?.isDownloaded && before.version === version) || (await checkFiles(manifest)).missing.length) return
  // The edition may have been removed or requested in the meantime.
  const record = getRecords()[publicationId]
  if (isRemoved(publicationId) || record?.isDownloading) return
  const known = record ?? selectNow(state => selectPublicationById(state, publicationId))
  if (!known) return
  const {downloadToken, contentPackageId} = known as PublicationIdentifier
  const total = getTotalNumberDownloadableFiles(manifest)
  const payload = {downloadToken, contentPackageId, isDownloaded: true, version, total, received: total}
  await Store.dispatch(setTotalDownloadPublication({id: {publicationId, downloadToken, contentPackageId}, payload}))
}

function isIncomplete({publicationId}: PublicationIdentifier) {
  const {isDownloaded, isSingleArticleOpen} = getRecords()[publicationId] ?? {}
  return !isDownloaded && !isSingleArticleOpen
}

/** Deletes the folders of editions without a download record, and of replaced versions. Returns the remaining folders. */
async function removeForgottenFolders(manifests: Manifests) {
  const onDevice = selectNow(selectDownloadPublicationIdentifiers)
  const currentFolders = onDevice.map(({publicationId}) => manifests.get(publicationId)?.publicationFolderPath)
  const skipped = onDevice.filter((id, index) => !currentFolders[index] || isPubInUse(id))

  const listed = [...selectAllPublicationIterator(selectNow(selectContentPackagePublications))]
  const withFiles = selectNow(selectPublicationIdsOfFiles)
  const known = new Set([...[...listed, ...onDevice].map(({publicationId}) => publicationId), ...withFiles])
  for (const {publicationId} of skipped) known.delete(publicationId)
  const folders = await findFoldersOf([...known])
  await Promise.all(folders.filter(folder => !currentFolders.includes(folder)).map(deleteFromDataFolder))
  // Cached data may describe a version that another window has replaced.
  for (const publicationId of known) dropCachedEdition(publicationId)
  const remaining = folders.filter(folder => currentFolders.includes(folder))
  const belongsToIncomplete = (folder: string) => isIncomplete(onDevice[currentFolders.indexOf(folder)]!)
  return {incomplete: remaining.filter(belongsToIncomplete), complete: remaining.filter(folder => !belongsToIncomplete(folder))}
}

/**
 * Deletes partially received files, and archives that were never unpacked. Both are stored beside the reader engines and in the
 * folders of editions.
 */
async function removeForgottenTransfers({incomplete, complete}: Awaited<ReturnType<typeof removeForgottenFolders>>) {
  const listAll = async (folders: string[]) => (await Promise.all(folders.map(listPaths))).flat()
  // Incomplete editions keep their archives, because the next download only has to unpack them.
  const parts = (await listAll(incomplete)).filter(path => path.endsWith('.part'))
  const transferred = [...(await listAll([nextGenRootPath, ...complete])).filter(isTransferred), ...parts]
  const forgotten = transferred.filter(path => !isFileBeingHandled(path.replace(/\.[^.]+\.part$/, '')))
  await Promise.all(forgotten.map(deleteFromDataFolder))
}

/** Deletes the records of interrupted downloads that can't be reported any more, because their editions are no longer listed. */
async function removeForgottenReports() {
  if (!Object.keys(selectNow(selectContentPackagePublications)).length) return
  for (const {downloadID, publicationId} of Object.values(selectNow(selectInProgressDownloads))) {
    if (!selectNow(selectPublication(publicationId))) await Store.dispatch(removeDownloadInProgress(downloadID))
  }
}
