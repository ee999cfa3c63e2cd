import {Store} from '#/core/store/store'
import {downloadReset, purgePublications, removeExpiredPublications} from '#/downloads/actions'

/** Deletes the records of another title. Its files are deleted with the data folder. */
export async function forgetEditionsOfOldTitle() {
  for (const action of [downloadReset(), removeExpiredPublications(), purgePublications()]) await Store.dispatch(action)
}
