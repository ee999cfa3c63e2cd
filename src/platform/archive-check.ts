import {files} from './files'

/** Maximum total size of the files in an archive, in bytes. Far above anything that publishers send. */
const MAX_TOTAL_SIZE = 2 ** 30

const END_RECORD = {signature: 0x06054b50, length: 22, longestComment: 0xffff}
const ENTRY = {signature: 0x02014b50, length: 46}

const viewOf = ({buffer, byteOffset, byteLength}: Uint8Array) => new DataView(buffer, byteOffset, byteLength)

/** A ZIP archive ends with its directory. The last record contains the directory's position. */
const readDirectory = async (uri: string) => {
  const {size} = await files.getInfo(uri)
  const length = Math.min(size, END_RECORD.length + END_RECORD.longestComment)
  const end = viewOf(await files.readBytes(uri, {position: size - length, length}))
  for (let at = end.byteLength - END_RECORD.length; at >= 0; at--) {
    if (end.getUint32(at, true) !== END_RECORD.signature) continue
    const directory = {length: end.getUint32(at + 12, true), position: end.getUint32(at + 16, true)}
    if (directory.position + directory.length > size) break
    return directory.length ? files.readBytes(uri, directory) : new Uint8Array()
  }
  throw new Error('The ZIP archive has no central directory')
}

const leadsOut = (name: string) => /^[/\\]|^\w:|(^|[/\\])\.\.([/\\]|$)/.test(name)

/**
 * Checks an archive before it is unpacked. Throws if a file would be written outside of the target folder, or if the files are
 * too large in total. Returns the checksums of all entries in order.
 */
export const checkArchive = async (uri: string) => {
  const bytes = await readDirectory(uri)
  const directory = viewOf(bytes)
  const checksums: number[] = []
  let size = 0
  for (let at = 0; at + ENTRY.length <= bytes.length;) {
    if (directory.getUint32(at, true) !== ENTRY.signature) throw new Error('The central directory of the ZIP archive is damaged')
    const [nameLength, extraLength, commentLength] = [28, 30, 32].map(field => directory.getUint16(at + field, true))
    const nameStart = at + ENTRY.length
    const name = String.fromCharCode(...bytes.subarray(nameStart, nameStart + nameLength!))
    if (leadsOut(name)) throw new Error(`The ZIP archive contains a path outside the target folder: ${name}`)
    checksums.push(directory.getUint32(at + 16, true))
    size += directory.getUint32(at + 24, true)
    if (size > MAX_TOTAL_SIZE) throw new Error('The files in the ZIP archive are too large in total')
    at = nameStart + nameLength! + extraLength! + commentLength!
  }
  return checksums
}
