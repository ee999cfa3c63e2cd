import {isTError, TError} from '#/backend/errors/coded-error'
import {errorToLogEntry, sanitizeObject} from '#/core/logging/error-entry'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {createDownloadLogFields} from '#/downloads/log-fields'
import type {TransferReply} from '#/platform/files.types'

/** Why an attempt failed: the response with which the server rejected it, or an error. Undefined if the attempt was cancelled. */
export type TransferFailure = TransferReply | Error | undefined

const getStatus = (failure: TransferFailure) => (failure instanceof Error ? undefined : failure?.status)
export const getRetryReason = (failure: TransferFailure) =>
  failure instanceof Error ? failure.message : String(failure?.status ?? '')

/** Creates the error for a failed transfer, with the code that the app shows and reports. */
export function getOrbelError(failure: TransferFailure) {
  const status = getStatus(failure)
  if (status === undefined) return new TError('D01002', failure)
  const code = ({403: 'D01003', 404: 'D01004'} as const)[status] ?? 'D01002'
  return new TError(code, new Error(String(status)))
}

export const createCancellationError = () => getOrbelError(undefined)

/** Whether a file failed only because its transfer was cancelled. */
export const isCancelledTransfer = (error: unknown) => isTError(error) && error.code === 'D01002' && error.error === undefined

const OFFLINE_ERROR_MESSAGES = [
  'The Internet connection appears to be offline.',
  'The network connection was lost',
  'Unable to resolve host ',
  'Failed to connect to ',
]
export const isConnectionLost = ({message = ''}: Error) =>
  OFFLINE_ERROR_MESSAGES.some(messageStart => message.startsWith(messageStart))

export const isChecksumError = ({message = ''}: Error) => /checksum/i.test(message)

/** The query of a file's URL may contain a signature, which must not be logged. */
export const withoutQuery = (url: string) => url.split('?')[0] ?? ''

export const describeFile = ({pubIdentifier, downloadId}: ADownloadableFile) =>
  sanitizeObject({
    content_package_id: pubIdentifier.contentPackageId,
    publication_id: pubIdentifier.publicationId,
    download_id: downloadId,
    download_token: pubIdentifier.downloadToken,
  })

export function logDownloadFailReason(file: ADownloadableFile, error: Error) {
  const entry = {...createDownloadLogFields(describeFile(file)), error: errorToLogEntry(error)}
  const debugInfo = {downloadUrl: withoutQuery(file.downloadUrl)}
  if (!isChecksumError(error)) return DownloadLogger.debug({action: 'DOWNLOAD_FILE_FAILED', ...entry, debugInfo})
  // `ungzipAndVerify()` writes both hashes into the message.
  const [, calculatedHash, expectedHash] = /calculated (.*?) !==.*expected (.*)$/.exec(error.message) ?? []
  DownloadLogger.warn({
    action: 'DOWNLOAD_FAILED_INVALID_CHECKSUM',
    ...entry,
    debugInfo: expectedHash ? {...debugInfo, expectedHash, calculatedHash} : debugInfo,
  })
}
