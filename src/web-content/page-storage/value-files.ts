import {getSharedStorageFolder} from '#/core/file-system/app-paths'
import {createDirIfNotExists, readDir} from '#/core/file-system/directories'
import {deletePath, moveFile, pathExists, readFile, writeFile} from '#/core/file-system/files'

/** Systems disagree on what a "%" in a file's address means, so unusual characters are written with a "=". */
const toFileName = (key: string) =>
  key.replace(/[^\w.~:@+,-]/gu, character => encodeURIComponent(character).replace(/%/g, '=')) + '.json'

const pathOf = (key: string) => getSharedStorageFolder() + toFileName(key)

/** A file for each value: a record of the key alone. */
export const valueFiles = {
  async read(key: string): Promise<unknown> {
    const text = (await pathExists(pathOf(key))) ? await readFile(pathOf(key)) : ''
    return text ? (JSON.parse(text) as Record<string, unknown>)[key] : undefined
  },

  /** The old value stays until the new one is complete. */
  async write(key: string, value: unknown) {
    const beside = `${pathOf(key)}.new`
    await createDirIfNotExists(getSharedStorageFolder())
    await writeFile(beside, JSON.stringify({[key]: value}))
    await moveFile(beside, pathOf(key))
  },

  remove: (key: string) => deletePath(pathOf(key)),
  removeAll: () => deletePath(getSharedStorageFolder()),

  async getSize() {
    await createDirIfNotExists(getSharedStorageFolder())
    const entries = await readDir(getSharedStorageFolder())
    return entries.reduce((total, {size}) => total + size, 0)
  },
}
