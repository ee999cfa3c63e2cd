import {changeBrandproduct} from '#/backend/user/user-info-actions'
import {reset, switchEnvironments} from '#/core/root-actions'
import {every} from '#/core/store/watchers'

async function forgetAll() {
  const {inOrder, WebViewSharedStorage} = await import('./shared-storage')
  await inOrder(WebViewSharedStorage.clear)
}

/** What pages keep goes with everything else that came from the publisher. */
export function* sharedStorageFlow() {
  yield every([reset, switchEnvironments, changeBrandproduct], forgetAll)
}
