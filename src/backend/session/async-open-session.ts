import {openSessionStart} from '#/backend/user/user-info-actions'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {Store} from '#/core/store/store'

const readSession = () => Store.getState<WithUserInfo>()?.userInfo.session

const sessionHasEnded = () =>
  new Promise<void>(resolve => {
    const look = () => {
      if (readSession()?.isLoading) return
      unsubscribe?.()
      resolve()
    }
    const unsubscribe = Store.subscribe(look)
    look()
  })

/** Opens a session through the Redux store and waits until it is in the state. Throws if that fails. */
export async function asyncOpenSession(forceFresh: boolean) {
  await Store.dispatch(openSessionStart(forceFresh))
  await sessionHasEnded()
  const error = readSession()?.error
  if (error) throw error
}
