import {createDirIfNotExists} from '#/core/file-system/directories'
import {getDir, isPathWithin} from '#/core/file-system/paths'

/** Target folders of running transfers. */
const foldersInUse = new Map<string, {creation: Promise<void>; users: number}>()

/** Creates the folder of a file if it is missing, then runs `work`. Parallel transfers create the folder only once. */
export async function withTargetFolder(path: string, work: () => Promise<void>) {
  const folder = getDir(path)
  const usedFolder = foldersInUse.get(folder) ?? {creation: createDirIfNotExists(folder), users: 0}
  foldersInUse.set(folder, usedFolder)
  usedFolder.users++
  try {
    await usedFolder.creation
    await work()
  } finally {
    usedFolder.users--
    // If the folder was deleted in the meantime, `markFoldersAsDeleted()` has removed this entry, and a later transfer may have
    // added a new one.
    const isCurrentEntry = foldersInUse.get(folder) === usedFolder
    if (usedFolder.users === 0 && isCurrentEntry) foldersInUse.delete(folder)
  }
}

/**
 * Call this when a folder is deleted, so that the next transfer creates it again, even if an earlier transfer is still running.
 */
export function markFoldersAsDeleted(path: string) {
  for (const folder of foldersInUse.keys()) if (folder === path || isPathWithin(path, folder)) foldersInUse.delete(folder)
}

/** Creates the folder of a file again if something deleted it during the transfer. */
export function recreateParentFolder(path: string) {
  const folder = getDir(path)
  const creation = createDirIfNotExists(folder)
  const usedFolder = foldersInUse.get(folder)
  // Transfers that start later wait until the folder exists again.
  if (usedFolder) usedFolder.creation = creation
  return creation
}
