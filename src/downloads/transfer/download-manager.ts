import {isTError, TError} from '#/backend/errors/coded-error'
import {AUTHORISATION_LIFE_TIME, DATA_DIR, NUM_RETRIES_FILE_DOWNLOAD} from '#/core/constants'
import {isAndroid} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'
import {pathExists} from '#/core/file-system/files'
import {deleteFromPath} from '#/core/file-system/delete-from-path'
import {isPathWithin} from '#/core/file-system/paths'
import {sanitizeObject} from '#/core/logging/error-entry'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import {createLogFields} from '#/core/logging/log-fields'
import {Store} from '#/core/store/store'
import {restartAssetQueue} from '#/downloads/actions'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {deleteConfig, rehydrateConfigs, setConfig} from '#/downloads/transfer/download-config'
import {fetchWhenSlotIsFree, DroppedFromQueue} from '#/downloads/transfer/low-priority-queue'
import {ungzipAndVerify} from '#/downloads/transfer/received-file'
import {resetSharedWaits, refreshCredentials, waitForConnection} from '#/downloads/transfer/shared-waits'
import {recreateParentFolder, withTargetFolder} from '#/downloads/transfer/target-folders'
import {
  isChecksumError,
  describeFile,
  createCancellationError,
  getOrbelError as createTransferError,
  getRetryReason,
  isConnectionLost,
  logDownloadFailReason,
  type TransferFailure,
  withoutQuery,
} from '#/downloads/transfer/transfer-failure'
import {cancelTransfersOf, resetTransfers, transferToDevice} from '#/downloads/transfer/transfers'
import {wasReceivedInPreviousRun} from '#/downloads/transfer/files-of-previous-run'

interface Attempt {
  file: ADownloadableFile
  /** 0 for the first attempt. */
  retryCount: number
  previousFailure?: TransferFailure
  mayBeCancelled: boolean
  /**
   * The time of the previous attempt. After the lifetime of an authorisation, `retryCount` is reset to 0.
   */
  lastAttemptAt: number
  /** Called when this file pauses the queue, so that the queue can be restarted if the transfer fails. */
  onQueuePaused: () => void
}

const toError = (error: unknown) => (error instanceof Error ? error : new Error(stringifyError(error)))

function logAndRestartQueue(reason: string) {
  FileLog.log(`RESTART_ASSET_QUEUE - downloadFile retry - ${reason}`)
  return Store.dispatch(restartAssetQueue())
}

function reportRetry({file, retryCount, previousFailure}: Attempt) {
  const originalMessage = getRetryReason(previousFailure).slice(0, 99)
  const {publicationId} = file.pubIdentifier
  reportEvent(EAnalyticsEvent.DOWNLOAD_FILE_RETRY, {publicationId, recursionDepth: retryCount, originalMessage})
  DownloadLogger.info({
    action: 'DOWNLOAD_FILE_RETRY',
    ...createLogFields('appDownloaderData', describeFile(file)),
    debugInfo: sanitizeObject({retryCount, prevAttempt: originalMessage}),
  })
}

/**
 * Files that were being transferred when the download of their edition ended. The transfer may complete, but is never retried.
 */
const cancelledFiles = new WeakSet<ADownloadableFile>()

/** Fetches a file. After an error, it is tried again until the attempts are used up. */
async function tryToFetch(attempt: Attempt): Promise<void> {
  const {previousFailure} = attempt
  if (cancelledFiles.has(attempt.file)) throw createCancellationError()
  const startedAt = Date.now()
  // Only attempts that follow each other within the lifetime of an authorisation are counted.
  const isPreviousAttemptOld = startedAt - attempt.lastAttemptAt > AUTHORISATION_LIFE_TIME
  const retryCount = isPreviousAttemptOld ? 0 : attempt.retryCount
  if (retryCount > NUM_RETRIES_FILE_DOWNLOAD) throw createTransferError(previousFailure)
  const currentAttempt = {...attempt, retryCount, lastAttemptAt: startedAt}
  if (retryCount > 0 && previousFailure) reportRetry(currentAttempt)

  try {
    if (retryCount > 0) await recreateParentFolder(currentAttempt.file.resultingPath)
    await transferOnce(currentAttempt)
  } catch (error) {
    await retryAfterError(currentAttempt, toError(error))
  }
}

/** Android sometimes reports a successful transfer without creating the file. */
async function assertFileExists({downloadUrl, resultingPath}: ADownloadableFile) {
  if (!isAndroid() || (await pathExists(resultingPath))) return
  FileLog.warning('Redownloading file on android because it was non existing after first download', {
    downloadUrl: withoutQuery(downloadUrl),
    resultingPath,
  })
  throw new Error('The file is missing after a successful transfer')
}

/**
 * A transfer writes to `resultingPath` only when it is complete, so a rejected request doesn't damage a file that is already
 * there.
 */
async function transferOnce(attempt: Attempt) {
  const {file, retryCount, previousFailure, mayBeCancelled} = attempt
  const reply = await fetchWhenSlotIsFree(file, () => transferToDevice(file, mayBeCancelled))
  if (reply?.status === 200) {
    // Downloads by the phone's system don't return `received`, the details of the stored file.
    if (!reply.received) await assertFileExists(file)
    // Only logged: whether a retry has fixed a wrong checksum.
    const afterChecksumError = previousFailure instanceof Error && isChecksumError(previousFailure)
    const verificationError = await ungzipAndVerify(file, reply, {retryCount, afterChecksumError})
    if (!verificationError) return
    await deleteFromPath(file.resultingPath)
    // Instead of the file, the server may have sent a login page.
    await retryWithNewCredentials(attempt, verificationError)
  } else if (reply?.status === 403) {
    await retryWithNewCredentials(attempt, reply)
  } else {
    throw createTransferError(reply)
  }
}

async function retryWithNewCredentials(attempt: Attempt, failure: TransferFailure) {
  const retry = () => tryToFetch({...attempt, retryCount: attempt.retryCount + 1, previousFailure: failure})
  // Covers don't need credentials, so they are retried without new ones. A failed request for credentials would also fail the
  // downloads that wait for it.
  if (isCover(attempt.file)) return retry()
  // This pauses the queue, so no other files are started. The retry doesn't use the queue.
  await refreshCredentials(attempt.onQueuePaused)
  await retry()
  // If the retry throws an error, the queue stays paused until the download of the edition ends.
  await logAndRestartQueue(getRetryReason(failure))
}

/** A `TError` is final. After any other error, the file is fetched again, until `tryToFetch()` has used up the attempts. */
async function retryAfterError(attempt: Attempt, error: Error) {
  if (error instanceof DroppedFromQueue) throw error
  logDownloadFailReason(attempt.file, error)
  if (isTError(error)) throw error
  const retry = () =>
    tryToFetch({...attempt, retryCount: attempt.retryCount + 1, previousFailure: error, lastAttemptAt: Date.now()})
  if (!isConnectionLost(error)) {
    FileLog.log(`downloadFile retry because of error ${stringifyError(error)}`)
    await retry()
    // An earlier attempt may have paused the queue to renew the credentials, and failed. Now that a file was fetched, the queue
    // can continue.
    return logAndRestartQueue(getRetryReason(error))
  }
  try {
    await waitForConnection(attempt.onQueuePaused)
    await retry()
  } catch {
    // The lost connection was the original cause, also if the retry has failed for another reason.
    throw new TError(/* no connection */ 'E03004', error)
  }
  await logAndRestartQueue('connection failed')
}

const isCover = ({pubIdentifier}: ADownloadableFile) => !pubIdentifier.publicationId

async function fetchFile(file: ADownloadableFile, mayBeCancelled: boolean) {
  let hasPausedQueue = false
  const onQueuePaused = () => void (hasPausedQueue = true)
  try {
    if (!isPathWithin(DATA_DIR, file.resultingPath))
      throw new Error(`Refused to write outside the data folder: ${file.resultingPath}`)
    if (await wasReceivedInPreviousRun(file)) return
    await withTargetFolder(file.resultingPath, () =>
      tryToFetch({file, retryCount: 0, mayBeCancelled, lastAttemptAt: Date.now(), onQueuePaused}),
    )
  } catch (error) {
    // A successful retry restarts the queue. Otherwise, it is restarted when the download of the file's edition ends. Covers
    // aren't part of such a download, so the queue is restarted here.
    if (hasPausedQueue && isCover(file)) await logAndRestartQueue('file without edition failed')
    throw error
  }
}

/** Running transfers, by target path. */
const runningRequests = new Map<string, {file: ADownloadableFile; result: Promise<void>}>()

/** Fetches single files from the server and verifies them. */
export const DownloadManager = {
  /** Resolves when the file is stored. Two requests for the same file share one transfer. */
  downloadFile(file: ADownloadableFile, mayBeCancelled = true) {
    const runningRequest = runningRequests.get(file.resultingPath)
    if (runningRequest) return runningRequest.result
    const result = fetchFile(file, mayBeCancelled).finally(() => runningRequests.delete(file.resultingPath))
    runningRequests.set(file.resultingPath, {file, result})
    return result
  },
  cancelPublication(publicationId: string) {
    for (const {file} of runningRequests.values())
      if (file.pubIdentifier.publicationId === publicationId) cancelledFiles.add(file)
    cancelTransfersOf(publicationId)
  },
  setConfig,
  rehydrateConfigs,
  async reset() {
    resetTransfers()
    resetSharedWaits()
    await deleteConfig()
  },
}
