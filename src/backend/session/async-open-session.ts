import {openSessionStart} from '#/backend/user/user-info-actions'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {Store} from '#/core/store/store'

const getSessionState = () => Store.getState<WithUserInfo>()?.userInfo.session

const waitForSession = () =>
  new Promise<void>(resolve => {
    const checkSession = () => {
      if (getSessionState()?.isLoading) return
      unsubscribe()
      resolve()
    }
    const unsubscribe = Store.subscribe(checkSession)
    checkSession()
  })

/** Opens a session through the Redux store and waits until it is in the state. Throws if that fails. */
export async function asyncOpenSession(forceFresh: boolean) {
  await Store.dispatch(openSessionStart(forceFresh))
  await waitForSession()
  const error = getSessionState()?.error
  if (error) throw error
}
