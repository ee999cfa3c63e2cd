import {ORBEL_CHECKSUM_VALIDATION_HEADER} from '#/core/constants'
import {replaceFile} from '#/core/file-system/files'
import {isFileGzipped, readGzippedFile, startsLikeGzip} from '#/core/file-system/gzip'
import {hashFile} from '#/core/file-system/hashes'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import {canBeRead, doubtFile, isBackAsBefore, weighText} from '#/downloads/files/doubtful-files'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {shouldPerformChecksumValidationForFile} from '#/downloads/transfer/download-config'
import {publicationDuplicatesLogger} from '#/downloads/transfer/duplicates'
import {readForm} from '#/downloads/transfer/file-forms'
import {withoutQuery} from '#/downloads/transfer/transfer-failure'
import {isPage, judgeUnsigned, learnOfChecksum} from '#/downloads/transfer/unsigned-pages'
import {expectChecksums, isPublishersEnd} from '#/downloads/transfer/unusual-ends'
import type {TransferReply} from '#/platform/files.types'

const isText = (file: ADownloadableFile) => ['html', 'json'].includes(file.getExtension())

/** Texts may arrive as they were sent, compressed. Tells whether the file was changed. */
async function unGzipDownloadedFileIfNeeded(file: ADownloadableFile, firstBytes?: Uint8Array) {
  const isGzipped = firstBytes ? startsLikeGzip(firstBytes) : await isFileGzipped(file.resultingPath)
  if (!isGzipped) return false
  const debugInfo = {downloadUrl: withoutQuery(file.downloadUrl)}
  if (isText(file)) {
    DownloadLogger.debug({action: 'UNGZIPPING_DOWNLOADED_FILE', message: `Ungzipping ${file.downloadId}`, debugInfo})
    await replaceFile(file.resultingPath, await readGzippedFile(file.resultingPath))
    return true
  }
  const message = `Download for ${file.downloadId} is still gzipped but not a text or JSON files`
  DownloadLogger.warn({action: 'UNEXPECTED_ERROR', error: {message, debug: debugInfo}})
  return false
}

interface Facts {
  expectedHash?: string
  /** Of texts always, of other files where there is one to compare it with. */
  calculatedHash: string
  verdict: ReturnType<typeof judgeUnsigned>
  /** With their names in small letters. */
  headers: Record<string, string>
  /** The file's ends, where they are known. */
  received?: TransferReply['received']
  retryCount: number
  afterChecksumError: boolean
}

const lowerCaseKeys = (headers: Record<string, string>) =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]))

async function isWhole(file: ADownloadableFile, {headers, received}: Facts) {
  const {isOfItsKind, unusualEnd} = await readForm(file.resultingPath, received)
  return unusualEnd === undefined ? isOfItsKind : isPublishersEnd(file, unusualEnd, {headers, received})
}

async function findDamage(file: ADownloadableFile, facts: Facts): Promise<Error | undefined> {
  const {downloadId, downloadUrl} = file
  const {expectedHash, calculatedHash, verdict, retryCount, afterChecksumError} = facts
  const address = withoutQuery(downloadUrl)
  const isSame = calculatedHash.toLowerCase() === expectedHash?.toLowerCase()
  const isKnown = isSame || isBackAsBefore(file, calculatedHash)
  // What has its checksum is the publisher's, however unusual.
  if (!isKnown && !(await isWhole(file, facts))) {
    const message = `Download for ${downloadId} is no whole ${file.getExtension()} file`
    DownloadLogger.warn({action: 'UNEXPECTED_ERROR', error: {message, debug: {downloadUrl: address, retryCount}}})
    return new Error(message)
  }
  if (!isKnown && verdict === 'fetch again') return new Error(`Download for ${downloadId} lacks its checksum`)
  if (!isKnown && !(await canBeRead(file))) {
    // A publisher may have it so: then it comes back the same.
    await doubtFile(file, calculatedHash)
    return new Error(`Download for ${downloadId} can't be read`)
  }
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

/** Accepts a file that arrived whole; otherwise gives the error with which it is to be fetched again. */
export async function verifyReceivedFile(
  file: ADownloadableFile,
  {headers: sent, received}: TransferReply,
  attempt: {retryCount: number; afterChecksumError: boolean},
): Promise<Error | undefined> {
  const {downloadUrl, resultingPath} = file
  publicationDuplicatesLogger.recordDuplicateDownloadUrl(file.pubIdentifier, {toFile: resultingPath, downloadUrl})
  const isChanged = await unGzipDownloadedFileIfNeeded(file, received?.firstBytes)
  const seen = isChanged ? undefined : received
  const headers = lowerCaseKeys(sent)
  const expectedHash = headers[ORBEL_CHECKSUM_VALIDATION_HEADER]
  const calculatedHash = expectedHash || isText(file) ? seen?.md5 || (await hashFile(resultingPath)) : ''
  if (expectedHash) expectChecksums(file)
  if (expectedHash && isText(file)) await learnOfChecksum(file)
  const isUnsignedPage = !expectedHash && isPage(file)
  const verdict = isUnsignedPage ? judgeUnsigned(file, calculatedHash, attempt.afterChecksumError) : 'fine'
  const damage = await findDamage(file, {...attempt, expectedHash, calculatedHash, verdict, headers, received: seen})
  const isStrange = verdict !== 'fine'
  if (!damage && isText(file)) await weighText(file, calculatedHash, {isStrange, hasChecksum: Boolean(expectedHash)})
  return damage
}
