import {createDirIfNotExists} from '#/core/file-system/directories'
import {getDir, isPathWithin} from '#/core/file-system/paths'

/** Target folders of running transfers. */
const inUse = new Map<string, {made: Promise<void>; users: number}>()

/** Creates the folder of a file if it is missing, then runs `work`. Parallel transfers create the folder only once. */
export async function withTargetFolder(path: string, work: () => Promise<void>) {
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

/**
 * Call this when a folder is deleted, so that the next transfer creates it again, even if an earlier transfer is still running.
 */
export function forgetFoldersWithin(path: string) {
  for (const folder of inUse.keys()) if (folder === path || isPathWithin(path, folder)) inUse.delete(folder)
}

/** Creates the folder of a file again if something deleted it during the transfer. */
export function recreateFolderOf(path: string) {
  const folder = getDir(path)
  const made = createDirIfNotExists(folder)
  const use = inUse.get(folder)
  if (use) use.made = made
  return made
}
