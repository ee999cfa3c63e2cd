import {getSharedStorageFolder} from '#/core/file-system/app-paths'
import {createDirIfNotExists, readDir} from '#/core/file-system/directories'
import {deletePath, moveFile, pathExists, readFile, writeFile} from '#/core/file-system/files'

/** Systems disagree on what a "%" in a file's address means, so unusual characters are written with a "=". */
const toFileName = (key: string) =>
  key.replace(/[^\w.~:@+,-]/gu, character => encodeURIComponent(character).replace(/%/g, '=')) + '.json'

const pathOf = (key: string) => getSharedStorageFolder() + toFileName(key)

/** Older versions named the file by the key as it is. What such a file holds moves to the name of today. */
async function adoptOldFile(key: string) {
  if (key.includes('/') || toFileName(key) === `${key}.json`) return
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
