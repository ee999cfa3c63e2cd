import {sha256} from '@noble/hashes/sha2.js'
import {bytesToHex, utf8ToBytes} from '@noble/hashes/utils.js'

import {getSharedStorageFolder} from '#/core/file-system/app-paths'
import {createDirIfNotExists, readDir} from '#/core/file-system/directories'
import {deletePath, moveFile, pathExists, readFile, writeFile} from '#/core/file-system/files'

/** Devices take 255 bytes, and a new value is first written to the same name with ".new" behind it. */
const LONGEST_NAME = 251

/**
 * Systems disagree on what a "%" in a file's address means, so unusual characters are written with a "=". A key that is too
 * long for a name gives its digest.
 */
function toFileName(key: string) {
  const name = key.replace(/[^\w.~:@+,-]/gu, character => encodeURIComponent(character).replace(/%/g, '=')) + '.json'
  return name.length > LONGEST_NAME ? `==${bytesToHex(sha256(utf8ToBytes(key)))}.json` : name
}

const pathOf = (key: string) => getSharedStorageFolder() + toFileName(key)

/** Older versions named the file by the key as it is. What such a file holds moves to the name of today. */
async function adoptOldFile(key: string) {
  const couldStand = !key.includes('/') && utf8ToBytes(`${key}.json`).length <= LONGEST_NAME
  if (!couldStand || toFileName(key) === `${key}.json`) return
  const old = `${getSharedStorageFolder()}${encodeURIComponent(key)}.json`
  if (!(await pathExists(old))) return
  // It may as well be another key's file of today.
  const isOfThisKey = (await readFile(old)).startsWith(`{${JSON.stringify(key)}:`)
  if (isOfThisKey) await moveFile(old, pathOf(key))
}

/** A file for each value: a record of the key alone. */
export const valueFiles = {
  async read(key: string): Promise<unknown> {
    await adoptOldFile(key)
    const text = (await pathExists(pathOf(key))) ? await readFile(pathOf(key)) : ''
    return text ? (JSON.parse(text) as Record<string, unknown>)[key] : undefined
  },

  /** The old value stays until the new one is complete. */
  async write(key: string, value: unknown) {
    const beside = `${pathOf(key)}.new`
    await adoptOldFile(key)
    await createDirIfNotExists(getSharedStorageFolder())
    await writeFile(beside, JSON.stringify({[key]: value}))
    await moveFile(beside, pathOf(key))
  },

  async remove(key: string) {
    await adoptOldFile(key)
    await deletePath(pathOf(key))
  },

  removeAll: () => deletePath(getSharedStorageFolder()),

  async getSize() {
    await createDirIfNotExists(getSharedStorageFolder())
    const entries = await readDir(getSharedStorageFolder())
    return entries.reduce((total, {size}) => total + size, 0)
  },
}
