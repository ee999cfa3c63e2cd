import {TError} from '#/backend/errors/coded-error'
import {deleteFromPath} from '#/core/file-system/delete-from-path'
import {pathExists} from '#/core/file-system/files'
import {unzip} from '#/core/file-system/unzip'
import {Store} from '#/core/store/store'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {zipIsAlreadyUnzipped} from '#/downloads/files/important-assets'
import {DownloadManager} from '#/downloads/transfer/download-manager'

/** Files that workers are handling, by the path that they write. */
const inHands = new Map<string, Promise<void>>()

export const isInHands = (path: string) => inHands.has(path)

/**
 * Brings one file to its place. A file that another worker is still busy with, say for a download that was cancelled
 * a moment ago, is looked at again after that: it then counts once.
 */
export async function handleFile(file: ADownloadableFile) {
  const path = file.resultingPath
  while (inHands.has(path)) await inHands.get(path)!.catch(() => undefined)
  const handling = file.zipPath && file.unzipAction ? handleArchive(file) : fetchStep(file, true)
  inHands.set(path, handling)
  try {
    await handling
  } finally {
    inHands.delete(path)
  }
}

const count = (file: ADownloadableFile) => {
  const creator = file.increaseReceivedDownloadPublication
  return creator && Store.dispatch(creator(file.pubIdentifier))
}

/** Fetches a file that isn't here yet; what is here already is never counted. */
async function fetchStep(file: ADownloadableFile, counts = false) {
  const isHere = file.downloadState?.isDownloaded && (await pathExists(file.resultingPath))
  if (!isHere) await transfer(file)
  // Together, since the last count ends the edition and with it the records of its files.
  await Promise.all([counts && !isHere && count(file), Store.dispatch(file.finishedDownloadAction(String(file.stateId)))])
}

async function transfer(file: ADownloadableFile) {
  if (file.startDownloadAction) await Store.dispatch(file.startDownloadAction(String(file.stateId)))
  await DownloadManager.downloadFile(file, file.cancelable)
}

async function handleArchive(file: ADownloadableFile) {
  const {resultingPath, zipPath, unzipAction} = file
  if (await zipIsAlreadyUnzipped(zipPath!, file.downloadState, file.importantAssets)) return
  await fetchStep(file)
  try {
    await unzip(resultingPath, zipPath!)
  } catch (error) {
    new TError('D01006', error)
    await deleteFromPath(resultingPath)
    await fetchStep(file)
    await unzip(resultingPath, zipPath!)
  }
  await deleteFromPath(resultingPath)
  await Promise.all([count(file), Store.dispatch(unzipAction!(String(file.stateId)))])
}
