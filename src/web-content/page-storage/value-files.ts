import {sha256} from '@noble/hashes/sha2.js'
import {bytesToHex, utf8ToBytes} from '@noble/hashes/utils.js'

import {getSharedStorageFolder} from '#/core/file-system/app-paths'
import {createDirIfNotExists, readDir} from '#/core/file-system/directories'
import {deletePath, moveFile, pathExists, readFile, writeFile} from '#/core/file-system/files'

/** Maximum length of a file name. File systems allow 255 bytes, and ".new" is appended while a value is being written. */
const MAX_NAME_LENGTH = 251

/** Keys with a slash are invalid, because earlier versions used the key as the file name. */
export const isValidKey = (key: string) => !key.includes('/')

/**
 * Encodes unusual characters with "=", because platforms interpret "%" in file URIs differently. Keys that are too long for a
 * file name are replaced by their checksum.
 */
function toFileName(key: string) {
  const name = key.replace(/[^\w.~:@+,-]/gu, character => encodeURIComponent(character).replace(/%/g, '=')) + '.json'
  return name.length > MAX_NAME_LENGTH ? `==${bytesToHex(sha256(utf8ToBytes(key)))}.json` : name
}

const getPath = (key: string) => getSharedStorageFolder() + toFileName(key)

/** Earlier versions used the key as the file name without encoding it. If such a file exists, this renames it. */
async function renameOldFile(key: string) {
  const isValidFileName = isValidKey(key) && utf8ToBytes(`${key}.json`).length <= MAX_NAME_LENGTH
  if (!isValidFileName || toFileName(key) === `${key}.json`) return
  // The file functions convert paths to URIs without encoding them. New file names contain no characters that must be encoded,
  // but this old one may.
  const oldPath = `${getSharedStorageFolder()}${encodeURIComponent(key)}.json`
  if (!(await pathExists(oldPath))) return
  // The file may belong to another key whose encoded name is the same. So it is only renamed if it contains this key.
  const isOfThisKey = (await readFile(oldPath)).startsWith(`{${JSON.stringify(key)}:`)
  if (isOfThisKey) await moveFile(oldPath, getPath(key))
}

/** Each value has its own file. The file contains a JSON object with the key as its only field. */
export const valueFiles = {
  async read(key: string): Promise<unknown> {
    await renameOldFile(key)
    const text = (await pathExists(getPath(key))) ? await readFile(getPath(key)) : ''
    return text ? (JSON.parse(text) as Record<string, unknown>)[key] : undefined
  },

  /** Keeps the old value until the new one is written completely. */
  async write(key: string, value: unknown) {
    const temporaryPath = `${getPath(key)}.new`
    await renameOldFile(key)
    await createDirIfNotExists(getSharedStorageFolder())
    await writeFile(temporaryPath, JSON.stringify({[key]: value}))
    await moveFile(temporaryPath, getPath(key))
  },

  async remove(key: string) {
    await renameOldFile(key)
    await deletePath(getPath(key))
  },

  removeAll: () => deletePath(getSharedStorageFolder()),

  async getSize() {
    await createDirIfNotExists(getSharedStorageFolder())
    const entries = await readDir(getSharedStorageFolder())
    return entries.reduce((total, {size}) => total + size, 0)
  },
}
