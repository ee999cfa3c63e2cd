import {Store} from '#/core/store/store'
import {downloadReset, purgePublications, removeExpiredPublications} from '#/downloads/actions'

/** Those of another title go from the state; their files go with the data folder. */
export async function forgetEditionsOfOldTitle() {
  for (const action of [downloadReset(), removeExpiredPublications(), purgePublications()]) await Store.dispatch(action)
}
