import {call, putResolve} from 'redux-saga/effects'

import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {config} from '#/core/config/config'
import {isInternetAccessible} from '#/core/device/connection-info'

import {onAppOpen} from './app-flow-actions'
import {EAppOpenFlow} from './app-open-causes'
import {onAppOpenFlow} from './app-open-flow'
import {resetOnAppOpenTimer} from './timer-slice'

let ending = Promise.resolve()
let lastTry = 0

/**
 * Whether the last run of the app-open flow was so long ago that the data must be refreshed. A run while the device was offline
 * counts as well.
 */
export const isAppOpenFlowDue = () => Date.now() - lastTry > config.openAppFlowLifeTimeMillis

/** Resolves when the running app-open flow, if any, has ended. */
export const waitForAppOpenFlow = () => ending

/**
 * Runs the app-open flow. If the connection was lost and restored during the run, the flow runs again, because requests may have
 * failed.
 */
export function* runAppOpenFlow({payload}: ReturnType<typeof onAppOpen>) {
  let end = () => {}
  ending = new Promise(resolve => (end = resolve))
  let cause = payload
  let wasCutOff = false
  const stopListening = ConnectivityListener.addConnectionStatusChangedListener(change => {
    wasCutOff ||= change === EConnectivityChangeStatus.DISCONNECTED
  })
  try {
    do {
      wasCutOff = false
      lastTry = Date.now()
      yield call(onAppOpenFlow, onAppOpen(cause))
      cause = EAppOpenFlow.RECONNECTED_TO_INTERNET
      if (wasCutOff) yield putResolve(resetOnAppOpenTimer())
    } while (wasCutOff && isInternetAccessible())
  } finally {
    stopListening()
    end()
  }
}
