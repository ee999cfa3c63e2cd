import {listPaths} from '#/core/file-system/directories'
import {isFileGzipped} from '#/core/file-system/gzip'
import {getDir, isPathWithin, toFileUri} from '#/core/file-system/paths'
import {Store} from '#/core/store/store'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {hasValidSignature} from '#/downloads/transfer/file-signatures'
import {files} from '#/platform/files'

const appStartTime = Date.now() / 1000

/** The files that each folder contained when it was first listed after the app's launch. */
const initialFiles = new Map<string, Promise<string[]>>()

/** Folders into which another version is being downloaded. */
const foldersOfNewVersions = new Set<string>()

/** Call this before a different version is downloaded into the folder. */
export const ignoreFilesOfPreviousRun = (folder: string) => void foldersOfNewVersions.add(folder)

/**
 * Whether a file was received before the app was restarted, but after the state was last persisted. Reader engines are always
 * fetched again: they contain executable code, and the process may have been killed before it verified them.
 */
export async function wasReceivedInPreviousRun({
  resultingPath: path,
  isExecutable,
}: Pick<ADownloadableFile, 'resultingPath' | 'isExecutable'>) {
  const {lastRunWroteAt: statePersistedAt} = Store
  if (!statePersistedAt || isExecutable) return false
  // A new version is being downloaded into these folders, but they may still contain files of an older one.
  const mayBelongToOlderVersion = [...foldersOfNewVersions].some(newFolder => isPathWithin(newFolder, path))
  if (mayBelongToOlderVersion) return false
  // Each folder is listed only once, which avoids a lookup for every file that doesn't exist yet.
  const folder = getDir(path)
  if (!initialFiles.has(folder)) initialFiles.set(folder, listPaths(folder))
  if (!(await initialFiles.get(folder)!).includes(path)) return false
  const {modificationTime = 0, size} = await files.getInfo(toFileUri(path))
  const isNewerThanState = modificationTime > statePersistedAt
  const wasReceivedBeforeLaunch = modificationTime < appStartTime
  if (!isNewerThanState || !wasReceivedBeforeLaunch) return false
  // A power failure may leave empty files.
  if (size === 0) return false
  // The process was killed before it decompressed the file.
  if (await isFileGzipped(path)) return false
  return hasValidSignature(path)
}
