import {TError} from '#/backend/errors/coded-error'
import {deleteFromPath} from '#/core/file-system/delete-from-path'
import {pathExists} from '#/core/file-system/files'
import {unzip} from '#/core/file-system/unzip'
import {Store} from '#/core/store/store'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {zipIsAlreadyUnzipped} from '#/downloads/files/important-assets'
import {DownloadManager} from '#/downloads/transfer/download-manager'

/** Files that the workers are handling, by target path. */
const filesBeingHandled = new Map<string, Promise<void>>()

export const isFileBeingHandled = (path: string) => filesBeingHandled.has(path)

/**
 * Fetches and unpacks one file. If another worker is still handling the same file, for example for a cancelled download, this
 * waits for it, so that the file is counted only once.
 */
export async function handleFile(file: ADownloadableFile) {
  const path = file.resultingPath
  while (filesBeingHandled.has(path)) await filesBeingHandled.get(path)!.catch(() => undefined)
  const handling = file.zipPath && file.unzipAction ? handleArchive(file) : fetchUnlessStored(file, {shouldCount: true})
  filesBeingHandled.set(path, handling)
  try {
    await handling
  } finally {
    filesBeingHandled.delete(path)
  }
}

const countAsReceived = (file: ADownloadableFile) => {
  const createCountAction = file.increaseReceivedDownloadPublication
  return createCountAction && Store.dispatch(createCountAction(file.pubIdentifier))
}

/** With `shouldCount`, a fetched file is added to the edition's count of received files. */
async function fetchUnlessStored(file: ADownloadableFile, {shouldCount = false} = {}) {
  const isStored = file.downloadState?.isDownloaded && (await pathExists(file.resultingPath))
  if (!isStored) await fetchFile(file)
  // `finishedDownloadAction` records the file as stored. Counting the last file ends the download, which then deletes the records
  // of all files. Both actions are dispatched at once, so that the deletion can't start before the last file is recorded.
  await Promise.all([
    shouldCount && !isStored && countAsReceived(file),
    Store.dispatch(file.finishedDownloadAction(String(file.stateId))),
  ])
}

async function fetchFile(file: ADownloadableFile) {
  if (file.startDownloadAction) await Store.dispatch(file.startDownloadAction(String(file.stateId)))
  await DownloadManager.downloadFile(file, file.cancelable)
}

/** Fetches an archive, unpacks it into `zipPath`, and records this with `unzipAction`. `handleFile()` checks that both exist. */
async function handleArchive(file: ADownloadableFile) {
  const {resultingPath: archivePath, zipPath: targetFolder, unzipAction} = file
  if (await zipIsAlreadyUnzipped(targetFolder!, file.downloadState, file.importantAssets)) return
  await fetchUnlessStored(file)
  try {
    await unzip(archivePath, targetFolder!)
  } catch (error) {
    // The archive may be damaged, so it is fetched once more. Creating a `TError` logs the error.
    new TError('D01006', error)
    await deleteFromPath(archivePath)
    await fetchUnlessStored(file)
    await unzip(archivePath, targetFolder!)
  }
  await deleteFromPath(archivePath)
  await Promise.all([countAsReceived(file), Store.dispatch(unzipAction!(String(file.stateId)))])
}
