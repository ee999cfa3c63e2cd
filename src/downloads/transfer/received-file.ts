import {ORBEL_CHECKSUM_VALIDATION_HEADER} from '#/core/constants'
import {replaceFile} from '#/core/file-system/files'
import {getGzippedFileStringData, isFileGzipped, startsLikeGzip} from '#/core/file-system/gzip'
import {hashFile} from '#/core/file-system/hashes'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {shouldPerformChecksumValidationForFile} from '#/downloads/transfer/download-config'
import {publicationDuplicatesLogger} from '#/downloads/transfer/duplicates'
import {hasItsForm} from '#/downloads/transfer/file-forms'
import {withoutQuery} from '#/downloads/transfer/transfer-failure'
import type {TransferReply} from '#/platform/files.types'

/** Texts may arrive as they were sent, compressed. Tells whether the file was changed. */
async function unGzipDownloadedFileIfNeeded(file: ADownloadableFile, firstBytes?: Uint8Array) {
  const isGzipped = firstBytes ? startsLikeGzip(firstBytes) : await isFileGzipped(file.resultingPath)
  if (!isGzipped) return false
  const debugInfo = {downloadUrl: withoutQuery(file.downloadUrl)}
  if (['html', 'json'].includes(file.getExtension())) {
    DownloadLogger.debug({action: 'UNGZIPPING_DOWNLOADED_FILE', message: `Ungzipping ${file.downloadId}`, debugInfo})
    await replaceFile(file.resultingPath, await getGzippedFileStringData(file.resultingPath))
    return true
  }
  const message = `Download for ${file.downloadId} is still gzipped but not a text or JSON files`
  DownloadLogger.warn({action: 'UNEXPECTED_ERROR', error: {message, debug: debugInfo}})
  return false
}

/** Of which texts the storage names the checksum, as far as it is known. */
let signedTexts: 'none' | 'some' | 'all' = 'none'

/**
 * Whatever answers in place of the storage sends a page too, and nothing in it tells that it isn't one of the edition. But
 * it lacks the checksum. The next attempt has new credentials, which only the publisher gives: a page that still lacks it
 * then is his, and so are others like it.
 */
function isStrangePage(file: ADownloadableFile, checksum: string | undefined, wasStrange: boolean) {
  const extension = file.getExtension()
  if (checksum && signedTexts === 'none' && ['html', 'json'].includes(extension)) signedTexts = 'all'
  if (checksum || extension !== 'html' || signedTexts !== 'all') return false
  if (wasStrange) signedTexts = 'some'
  return !wasStrange
}

const lowerCaseKeys = (headers: Record<string, string>) =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]))

/** Accepts a file that arrived whole; otherwise gives the error with which it is to be fetched again. */
export async function verifyReceivedFile(
  file: ADownloadableFile,
  {headers, received}: TransferReply,
  {retryCount, afterChecksumError}: {retryCount: number; afterChecksumError: boolean},
): Promise<Error | undefined> {
  const {downloadId, downloadUrl, resultingPath} = file
  publicationDuplicatesLogger.recordDuplicateDownloadUrl(file.pubIdentifier, {toFile: resultingPath, downloadUrl})
  const isChanged = await unGzipDownloadedFileIfNeeded(file, received?.firstBytes)

  const address = withoutQuery(downloadUrl)
  const expectedHash = lowerCaseKeys(headers)[ORBEL_CHECKSUM_VALIDATION_HEADER]
  const calculatedHash = expectedHash && ((!isChanged && received?.md5) || (await hashFile(resultingPath)))
  const isSame = expectedHash && calculatedHash?.toLowerCase() === expectedHash.toLowerCase()
  // What has its checksum is the publisher's, however unusual.
  if (!isSame && !(await hasItsForm(resultingPath, isChanged ? undefined : received))) {
    const message = `Download for ${downloadId} is no whole ${file.getExtension()} file`
    DownloadLogger.warn({action: 'UNEXPECTED_ERROR', error: {message, debug: {downloadUrl: address, retryCount}}})
    return new Error(message)
  }
  if (isStrangePage(file, expectedHash, afterChecksumError)) return new Error(`Download for ${downloadId} lacks its checksum`)
  if (!expectedHash) {
    const message = `Download for ${downloadId} successful`
    DownloadLogger.debug({action: 'DOWNLOAD_FILE_SUCCESSFUL', message, debugInfo: {downloadUrl: address}})
    return undefined
  }
  const debugInfo = {downloadUrl: address, expectedHash, calculatedHash, retryCount}
  if (isSame) {
    if (retryCount > 0 && afterChecksumError) {
      DownloadLogger.debug({action: 'APP_DEBUG', message: `Download for ${downloadId} checksum OK after retry`, debugInfo})
    }
    return undefined
  }
  const message = `Download for ${downloadId} checksum did not match`
  DownloadLogger.warn({action: 'INVALID_CHECKSUM', error: {message, debug: debugInfo}})
  if (!shouldPerformChecksumValidationForFile(file)) return undefined
  return new Error(`Invalid checksum for ${address}: calculated ${calculatedHash} !== expected ${expectedHash}`)
}
