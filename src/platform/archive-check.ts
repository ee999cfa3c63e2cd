import {files} from './files'

/** Maximum total size of the files in an archive, in bytes. Far above anything that publishers send. */
const MAX_TOTAL_SIZE = 2 ** 30

const END_RECORD = {signature: 0x06054b50, length: 22, longestComment: 0xffff}
const ENTRY = {signature: 0x02014b50, length: 46}

const createView = ({buffer, byteOffset, byteLength}: Uint8Array) => new DataView(buffer, byteOffset, byteLength)

/** A ZIP archive ends with its directory. The last record contains the directory's position. */
const readDirectory = async (uri: string) => {
  const {size} = await files.getInfo(uri)
  const length = Math.min(size, END_RECORD.length + END_RECORD.longestComment)
  const fileEnd = createView(await files.readBytes(uri, {position: size - length, length}))
  for (let offset = fileEnd.byteLength - END_RECORD.length; offset >= 0; offset--) {
    if (fileEnd.getUint32(offset, true) !== END_RECORD.signature) continue
    const directory = {length: fileEnd.getUint32(offset + 12, true), position: fileEnd.getUint32(offset + 16, true)}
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
  for (let offset = 0; offset + ENTRY.length <= directoryBytes.length;) {
    if (directory.getUint32(offset, true) !== ENTRY.signature)
      throw new Error('The central directory of the ZIP archive is damaged')
    const [nameLength, extraLength, commentLength] = [28, 30, 32].map(field => directory.getUint16(offset + field, true))
    const nameStart = offset + ENTRY.length
    const name = String.fromCharCode(...directoryBytes.subarray(nameStart, nameStart + nameLength!))
    if (isOutsideTargetFolder(name)) throw new Error(`The ZIP archive contains a path outside the target folder: ${name}`)
    checksums.push(directory.getUint32(offset + 16, true))
    totalSize += directory.getUint32(offset + 24, true)
    if (totalSize > MAX_TOTAL_SIZE) throw new Error('The files in the ZIP archive are too large in total')
    offset = nameStart + nameLength! + extraLength! + commentLength!
  }
  return checksums
}
