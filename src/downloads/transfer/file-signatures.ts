import {startsLikeGzip} from '#/core/file-system/gzip'
import {toFileUri} from '#/core/file-system/paths'
import {files} from '#/platform/files'

/** Matches all image formats, because servers also send other formats with the extension of a JPEG. */
const IMAGE = /^(\xff\xd8|\x89PNG|GIF8|RIFF[^]{4}WEBP|[^]{4}ftyp)/

/** The file signatures (first bytes) of each type, with one character per byte. */
const SIGNATURES: Record<string, RegExp> = {pdf: /%PDF-/, jpg: IMAGE, jpeg: IMAGE, png: IMAGE, zip: /^PK/}

/** Whether a file begins with the signature of its type. Always true for text files, which have no signature. */
export async function hasValidSignature(path: string, firstReceivedBytes?: Uint8Array) {
  const signature = SIGNATURES[path.slice(path.lastIndexOf('.') + 1).toLowerCase()]
  if (!signature) return true
  const firstBytes = firstReceivedBytes ?? (await files.readBytes(toFileUri(path), {position: 0, length: 1024}))
  // Gzipped files are accepted: a retry would only get the same compressed file again.
  return startsLikeGzip(firstBytes) || signature.test(String.fromCharCode(...firstBytes))
}
