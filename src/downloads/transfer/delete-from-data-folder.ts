import {DATA_DIR} from '#/core/constants'
import {deleteFromPath} from '#/core/file-system/delete-from-path'
import {isPathWithin} from '#/core/file-system/paths'
import {AppLogger} from '#/core/logging/typed-loggers'
import {markFoldersAsDeleted} from '#/downloads/transfer/target-folders'

/** Deletes a file or folder, but only within the data folder. */
export async function deleteFromDataFolder(path: string) {
  if (isPathWithin(DATA_DIR, path)) {
    // Running downloads may have created folders here. Later downloads must create them again.
    markFoldersAsDeleted(path)
    return deleteFromPath(path)
  }
  AppLogger.error({action: 'UNEXPECTED_ERROR', error: {message: `Refused to delete a path outside the data folder: ${path}`}})
}
