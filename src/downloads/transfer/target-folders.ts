import {createDirIfNotExists} from '#/core/file-system/directories'
import {getDir, isPathWithin} from '#/core/file-system/paths'

/** Folders with files on their way to them. */
const inUse = new Map<string, {made: Promise<void>; users: number}>()

/** Does some work once the folder of a file is there; files that come side by side have it made once. */
export async function withFolderOf(path: string, work: () => Promise<void>) {
  const folder = getDir(path)
  const use = inUse.get(folder) ?? {made: createDirIfNotExists(folder), users: 0}
  inUse.set(folder, use)
  use.users++
  try {
    await use.made
    await work()
  } finally {
    if (--use.users === 0 && inUse.get(folder) === use) inUse.delete(folder)
  }
}

/** Files that come after a folder was deleted have it made anew, also while an earlier one still waits. */
export function forgetFoldersWithin(path: string) {
  for (const folder of inUse.keys()) if (folder === path || isPathWithin(path, folder)) inUse.delete(folder)
}

/** Somebody else may have deleted the folder while files were on their way to it. */
export function remakeFolderOf(path: string) {
  const folder = getDir(path)
  const made = createDirIfNotExists(folder)
  const use = inUse.get(folder)
  if (use) use.made = made
  return made
}
