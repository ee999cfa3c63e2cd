import {hashFile} from '#/core/file-system/hashes'
import {toFileUri} from '#/core/file-system/paths'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {files} from '#/platform/files'
import type {TransferReply} from '#/platform/files.types'

/*
 * Some programs write zeros behind the end of each page, or leave its end mark out, and every viewer shows that. But a file that
 * was cut short on its way looks the same. Where no checksum tells, it is fetched once more, and is the publisher's if it comes
 * back the same.
 */

/** MD5 of those that have come once, by path. */
const digests = new Map<string, string>()

/** How one has ended that came back, by edition and kind. Others that end in the same way are taken at once. */
const knownEnds = new Map<string, string>()

/** Editions for whose files the storage names checksums: one that lacks it isn't as the storage has it. */
const signedEditions = new Set<string>()

export const expectChecksums = ({pubIdentifier}: ADownloadableFile) => void signedEditions.add(pubIdentifier.publicationId)

/** A PDF without its end mark stops behind the place of its table, which is another one in each. */
const wayOf = (end: string) => (/startxref\s+\d+\s*$/.test(end) ? 'startxref' : end)

/** Not every system fails where a line breaks off, and one may always do so at the same place. */
async function isCutShort(path: string, headers: Record<string, string>) {
  const {size} = await files.getInfo(toFileUri(path))
  return !headers['content-encoding'] && size < Number(headers['content-length'])
}

/** `headers` have their names in small letters. */
export async function isPublishersEnd(file: ADownloadableFile, end: string, {headers, received}: Omit<TransferReply, 'status'>) {
  const {resultingPath, pubIdentifier} = file
  if (signedEditions.has(pubIdentifier.publicationId) || (await isCutShort(resultingPath, headers))) return false
  const kind = `${pubIdentifier.publicationId} ${file.getExtension()}`
  if (knownEnds.get(kind) === wayOf(end)) return true
  const digest = received?.md5 || (await hashFile(resultingPath))
  const isBack = digests.get(resultingPath) === digest
  digests.set(resultingPath, digest)
  if (isBack) knownEnds.set(kind, wayOf(end))
  return isBack
}
