import {openSessionStart} from '#/backend/user/user-info-actions'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {config} from '#/core/config/config'
import {EKioskPublicationType} from '#/core/config/kiosk-words'
import {Store} from '#/core/store/store'

type Test = (state: WithUserInfo) => boolean

/** Waits for the first change of the state after which the test holds. */
function waitForChange(test: Test, seconds: number, timeoutMessage: string) {
  return new Promise<void>((resolve, reject) => {
    const end = (settle: () => void) => {
      clearTimeout(timer)
      unsubscribe?.()
      settle()
    }
    const timer = setTimeout(() => end(() => reject(new Error(timeoutMessage))), seconds * 1000)
    const unsubscribe = Store.subscribe(() => {
      const state = Store.getState<WithUserInfo>()
      if (state && test(state)) end(resolve)
    })
  })
}

/** After a failure the addresses of the session before it are still there. */
const hasSession: Test = ({userInfo: {session}}) =>
  !session.isLoading && !session.error && Boolean(session.baseApiUrl && session.baseContentUrl)

/** Has the session flow open a session, and waits until it is in the state. */
export async function asyncOpenSession(forceFresh: boolean, seconds = 5) {
  const opened = waitForChange(hasSession, seconds, 'OpenSession timeout')
  void Store.dispatch(openSessionStart(forceFresh))
  await opened
}

/** The leaflet's settings, wherever it is shown. */
export function getFolviaConfigsFromConfig() {
  const sliders = config.kiosk.sliders.filter(slider => slider.type === EKioskPublicationType.FOLVIA)
  const modules = config.modules.filter(module => module.type === 'folvia')
  return [...sliders, ...modules, config.reader.folviaLastPage].flatMap(place => place?.folviaConfig ?? [])
}

export function getTokenResourcesFromConfig() {
  const modules = config.modules.filter(({type}) => type === 'ewc' || type === 'ondevicewebapp')
  const resources = [...modules, ...getFolviaConfigsFromConfig()].flatMap(({authTokenResource}) => authTokenResource || [])
  return [...new Set(resources)]
}
