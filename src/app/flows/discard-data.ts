import {DATA_DIR} from '#/core/constants'
import {FileLog} from '#/core/file-log/file-log'
import {files} from '#/platform/files'

const DATA_URI = `file://${DATA_DIR}`
const [FOLDER, NAME] = [DATA_URI.slice(0, DATA_URI.lastIndexOf('/')), DATA_DIR.slice(DATA_DIR.lastIndexOf('/') + 1)]
const DISCARDED = `${NAME}-discarded-`

/**
 * Renames the data folder before deleting it, because deletion is slow and must not affect files that are downloaded in the
 * meantime.
 */
export async function discardData() {
  try {
    if (!(await files.getInfo(DATA_URI)).exists) return
    await files.move(DATA_URI, `${FOLDER}/${DISCARDED}${Date.now()}`)
    void removeDiscardedData()
  } catch (error) {
    FileLog.error('Failed to rename the data folder before deleting it', undefined, error)
  }
}

/** Deletes all renamed data folders, including those whose deletion was interrupted because the process was killed. */
export async function removeDiscardedData() {
  try {
    const discarded = (await files.list(FOLDER)).filter(name => name.startsWith(DISCARDED))
    for (const name of discarded) await files.deletePath(`${FOLDER}/${name}`)
  } catch (error) {
    FileLog.error('Failed to delete the renamed data folders', undefined, error)
  }
}
