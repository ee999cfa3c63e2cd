import {doubtFile} from '#/downloads/files/doubtful-files'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'

/*
 * Whatever answers in place of the storage sends a page too, and nothing in it tells that it isn't one of the edition. But
 * it lacks the checksum. The next attempt has new credentials, which only the publisher gives: once two pages still lack it
 * then, and not the same twice, they may be the publisher's, and so may others like them. He names none for his pages then.
 */

/** Of which texts the storage has named the checksum. */
let areTextsSigned = false
let arePagesSigned = false

let lastUnsigned = ''
let doPagesLackIt = false

/** Those that passed for the publisher's; in doubt as soon as one comes with its checksum. */
const taken = new Map<string, {file: ADownloadableFile; digest: string}>()

export const isPage = (file: ADownloadableFile) => file.getExtension() === 'html'

/** To be called for each text that comes with its checksum. */
export async function learnOfChecksum(file: ADownloadableFile) {
  areTextsSigned = true
  if (!isPage(file)) return
  arePagesSigned = true
  taken.delete(file.stateId)
  const others = [...taken.values()]
  taken.clear()
  await Promise.all(others.map(other => doubtFile(other.file, other.digest)))
}

/** What a page without its checksum is: worth another attempt, taken in doubt, or the publisher's. */
export function judgeUnsigned(file: ADownloadableFile, digest: string, isRepeated: boolean) {
  if (!areTextsSigned) return 'fine'
  if (!doPagesLackIt && !isRepeated) return 'fetch again'
  if (lastUnsigned && lastUnsigned !== digest) doPagesLackIt = true
  lastUnsigned = digest
  if (arePagesSigned || !doPagesLackIt) return 'strange'
  taken.set(file.stateId, {file, digest})
  return 'fine'
}
