import {Store} from '#/core/store/store'
import {downloadReset, purgePublications, removeExpiredPublications} from '#/downloads/actions'

/**
 * Deletes all download records after the user has switched to another title (newspaper). The files are deleted together with the
 * data folder.
 */
export async function deleteRecordsOfOldTitle() {
  for (const action of [downloadReset(), removeExpiredPublications(), purgePublications()]) await Store.dispatch(action)
}
