import {DATA_DIR} from '#/core/constants'
import {FileLog} from '#/core/file-log/file-log'
import {files} from '#/platform/files'

const DATA_URI = `file://${DATA_DIR}`
const PARENT_URI = DATA_URI.slice(0, DATA_URI.lastIndexOf('/'))
const DATA_FOLDER_NAME = DATA_DIR.slice(DATA_DIR.lastIndexOf('/') + 1)
const DISCARDED_PREFIX = `${DATA_FOLDER_NAME}-discarded-`

/**
 * Renames the data folder before deleting it, because deletion is slow and must not affect files that are downloaded in the
 * meantime.
 */
export async function discardDataFolder() {
  try {
    if (!(await files.getInfo(DATA_URI)).exists) return
    await files.move(DATA_URI, `${PARENT_URI}/${DISCARDED_PREFIX}${Date.now()}`)
    void removeDiscardedFolders()
  } catch (error) {
    FileLog.error('Failed to rename the data folder before deleting it', undefined, error)
  }
}

/** Deletes all renamed data folders, including those whose deletion was interrupted because the process was killed. */
export async function removeDiscardedFolders() {
  try {
    const discardedNames = (await files.list(PARENT_URI)).filter(name => name.startsWith(DISCARDED_PREFIX))
    for (const name of discardedNames) await files.deletePath(`${PARENT_URI}/${name}`)
  } catch (error) {
    FileLog.error('Failed to delete the renamed data folders', undefined, error)
  }
}
