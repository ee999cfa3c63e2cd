import {changeBrandproduct} from '#/backend/user/user-info-actions'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {onEvery} from '#/core/store/watchers'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

async function deletePageData() {
  useExternalWebContentSessionStore.getState().resetAllSessions()
  const {runInOrder, WebViewSharedStorage} = await import('./shared-storage')
  await runInOrder(WebViewSharedStorage.clear)
}

/**
 * Deletes the data that web pages have stored in the app, and restarts all modules (tabs with a website). Runs after a full
 * reset, and when the user switches to another environment or newspaper.
 */
export function* sharedStorageFlow() {
  yield onEvery([reset, switchEnvironments, changeBrandproduct], deletePageData)
}
