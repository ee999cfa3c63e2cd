import {files} from '#/platform/files'

import {toFileUri} from './paths'

export type DirectoryEntry = {
  name: string
  path: string
  /** Size in bytes; 0 for a folder. */
  size: number
  isFile: () => boolean
  isDirectory: () => boolean
}

export const createDirIfNotExists = (path: string) => files.makeFolder(toFileUri(path))

const readEntry = async (name: string, path: string): Promise<DirectoryEntry> => {
  const {isDirectory, size} = await files.getInfo(toFileUri(path))
  return {name, path, size, isFile: () => !isDirectory, isDirectory: () => isDirectory}
}

export const readDir = async (path: string) => {
  const folder = path.replace(/\/$/, '')
  const names = await files.list(toFileUri(path))
  return Promise.all(names.map(name => readEntry(name, `${folder}/${name}`)))
}

/** Paths of the direct children of a folder. Empty if the folder doesn't exist. */
export async function listPaths(folder: string) {
  const list = async () => (await files.list(toFileUri(folder))).map(name => `${folder}/${name}`)
  try {
    return await list()
  } catch {
    // Only called after an error, because on phones, `getInfo` adds up the sizes of all files below the folder. In browsers, it also
    // opens a folder again that another window has replaced.
    return (await files.getInfo(toFileUri(folder))).exists ? list() : []
  }
}

export const getDirectorySizeBytes = async (path: string): Promise<number> => {
  if (!(await files.getInfo(toFileUri(path))).exists) return 0
  let total = 0
  for (const entry of await readDir(path)) total += entry.isDirectory() ? await getDirectorySizeBytes(entry.path) : entry.size
  return total
}
