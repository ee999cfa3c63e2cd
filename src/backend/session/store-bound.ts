import {openSessionStart} from '#/backend/user/user-info-actions'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {config} from '#/core/config/config'
import {EKioskPublicationType} from '#/core/config/kiosk-words'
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

/** Has the session flow open a session, and waits until it is in the state. Fails when none can be had. */
export async function asyncOpenSession(forceFresh: boolean) {
  await Store.dispatch(openSessionStart(forceFresh))
  await sessionHasEnded()
  const error = readSession()?.error
  if (error) throw error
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
