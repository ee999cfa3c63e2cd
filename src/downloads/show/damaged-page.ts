import {FileLog} from '#/core/file-log/file-log'
import {pathExists} from '#/core/file-system/files'
import {deleteFromDataFolder} from '#/downloads/transfer/delete-from-data-folder'
import {hasValidSignature} from '#/downloads/transfer/file-signatures'

/**
 * Called for a page that can't be displayed. If its file has no valid signature, for example after a power failure, it is
 * deleted. The next time the edition is opened, the file is fetched again.
 */
export async function deleteDamagedPage(path: string) {
  if (!(await pathExists(path)) || (await hasValidSignature(path))) return
  FileLog.error('Deleting a damaged page, which will be downloaded again', {path})
  await deleteFromDataFolder(path)
}
