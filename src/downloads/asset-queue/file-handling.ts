import {isTError, TError} from '#/backend/errors/coded-error'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'
import {deleteFromPath} from '#/core/file-system/delete-from-path'
import {pathExists, replaceFile} from '#/core/file-system/files'
import {toFileUri} from '#/core/file-system/paths'
import {unzip} from '#/core/file-system/unzip'
import {Store} from '#/core/store/store'
import {restartAssetQueue} from '#/downloads/actions'
import {countAsReturned, isInDoubt} from '#/downloads/files/doubtful-files'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {zipIsAlreadyUnzipped} from '#/downloads/files/important-assets'
import {DownloadManager} from '#/downloads/transfer/download-manager'
import {files} from '#/platform/files'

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
  else if (isInDoubt(file)) await fetchAgain(file)
  // Together, since the last count ends the edition and with it the records of its files.
  await Promise.all([counts && !isHere && count(file), Store.dispatch(file.finishedDownloadAction(String(file.stateId)))])
}

/** The storage refuses it, also with new credentials, or no longer has it. */
const NOT_TO_BE_HAD = ['D01003', 'D01004']

/** What is here can be read meanwhile, and stays if nothing comes. Only texts are ever in doubt. */
async function fetchAgain(file: ADownloadableFile) {
  const bytes = await files.readBytes(toFileUri(file.resultingPath))
  try {
    await DownloadManager.downloadFile(file, file.cancelable)
  } catch (error) {
    FileLog.warning('A doubtful file stays as it was', {stateId: file.stateId, error: stringifyError(error)})
    if (isTError(error) && NOT_TO_BE_HAD.includes(error.code)) await countAsReturned(file)
    // An answer that was refused has taken its place, and has gone with it.
    if (!(await pathExists(file.resultingPath))) await replaceFile(file.resultingPath, bytes)
    // It may have halted the queue.
    await Store.dispatch(restartAssetQueue())
  }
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
