import {changeBrandproduct} from '#/backend/user/user-info-actions'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {onEvery} from '#/core/store/watchers'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

async function forgetAll() {
  useExternalWebContentSessionStore.getState().resetAllSessions()
  const {inOrder, WebViewSharedStorage} = await import('./shared-storage')
  await inOrder(WebViewSharedStorage.clear)
}

/** What pages keep, and where the reader was in them, goes with everything else that came from the publisher. */
export function* sharedStorageFlow() {
  yield onEvery([reset, switchEnvironments, changeBrandproduct], forgetAll)
}
