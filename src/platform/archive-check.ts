import {files} from './files'

/** Maximum total size of the files in an archive, in bytes. Far above anything that publishers send. */
const MAX_TOTAL_SIZE = 2 ** 30

/** Records of the ZIP format. Lengths and offsets are in bytes, and offsets are measured from the start of the record. */
const END_RECORD = {signature: 0x06054b50, length: 22, maxCommentLength: 0xffff, offsets: {length: 12, position: 16}}
const ENTRY = {
  signature: 0x02014b50,
  length: 46,
  offsets: {checksum: 16, size: 24, nameLength: 28, extraLength: 30, commentLength: 32},
}
const LITTLE_ENDIAN = true

const createView = ({buffer, byteOffset, byteLength}: Uint8Array) => new DataView(buffer, byteOffset, byteLength)

/** A ZIP archive ends with a directory of all files, and a last record that contains the directory's position. */
const readDirectory = async (uri: string) => {
  const {size} = await files.getInfo(uri)
  const length = Math.min(size, END_RECORD.length + END_RECORD.maxCommentLength)
  const fileEnd = createView(await files.readBytes(uri, {position: size - length, length}))
  // The last record ends with a comment of unknown length, so its start is searched from the end of the file.
  for (let start = fileEnd.byteLength - END_RECORD.length; start >= 0; start--) {
    if (fileEnd.getUint32(start, LITTLE_ENDIAN) !== END_RECORD.signature) continue
    const directory = {
      length: fileEnd.getUint32(start + END_RECORD.offsets.length, LITTLE_ENDIAN),
      position: fileEnd.getUint32(start + END_RECORD.offsets.position, LITTLE_ENDIAN),
    }
    // The library that unpacks the archive also uses the last signature in the file, so the search doesn't continue.
    if (directory.position + directory.length > size) break
    return directory.length ? files.readBytes(uri, directory) : new Uint8Array()
  }
  throw new Error('The ZIP archive has no central directory')
}

const isOutsideTargetFolder = (name: string) => /^[/\\]|^\w:|(^|[/\\])\.\.([/\\]|$)/.test(name)

/**
 * Checks an archive before it is unpacked. Throws if a file would be written outside of the target folder, or if the files are
 * too large in total. Returns the checksums of all entries in order.
 */
export const checkArchive = async (uri: string) => {
  const directoryBytes = await readDirectory(uri)
  const directory = createView(directoryBytes)
  const checksums: number[] = []
  let totalSize = 0
  let start = 0
  const readLength = (offset: number) => directory.getUint16(start + offset, LITTLE_ENDIAN)
  const readNumber = (offset: number) => directory.getUint32(start + offset, LITTLE_ENDIAN)
  while (start + ENTRY.length <= directoryBytes.length) {
    if (readNumber(0) !== ENTRY.signature) throw new Error('The central directory of the ZIP archive is damaged')
    const nameStart = start + ENTRY.length
    const nameEnd = nameStart + readLength(ENTRY.offsets.nameLength)
    const name = String.fromCharCode(...directoryBytes.subarray(nameStart, nameEnd))
    if (isOutsideTargetFolder(name)) throw new Error(`The ZIP archive contains a path outside the target folder: ${name}`)
    checksums.push(readNumber(ENTRY.offsets.checksum))
    totalSize += readNumber(ENTRY.offsets.size)
    if (totalSize > MAX_TOTAL_SIZE) throw new Error('The files in the ZIP archive are too large in total')
    start = nameEnd + readLength(ENTRY.offsets.extraLength) + readLength(ENTRY.offsets.commentLength)
  }
  return checksums
}
