import {call, putResolve} from 'redux-saga/effects'

import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {config} from '#/core/config/config'
import {isInternetAccessible} from '#/core/device/connection-info'

import {onAppOpen} from './app-flow-actions'
import {EAppOpenFlow} from './app-open-causes'
import {onAppOpenFlow} from './app-open-flow'
import {resetOnAppOpenTimer} from './timer-slice'

let currentRun = Promise.resolve()
let lastRunTime = 0

/**
 * Whether the last run of the app-open flow was so long ago that the data must be refreshed. A run while the device was offline
 * counts as well.
 */
export const isAppOpenFlowDue = () => Date.now() - lastRunTime > config.openAppFlowLifeTimeMillis

/** Resolves when the running app-open flow, if any, has ended. */
export const waitForAppOpenFlow = () => currentRun

/**
 * Runs the app-open flow. If the connection was lost and restored during the run, the flow runs again, because requests may have
 * failed.
 */
export function* runAppOpenFlow({payload}: ReturnType<typeof onAppOpen>) {
  let resolveCurrentRun = () => {}
  currentRun = new Promise(resolve => (resolveCurrentRun = resolve))
  let cause = payload
  let wasDisconnected = false
  const stopListening = ConnectivityListener.addConnectionStatusChangedListener(change => {
    wasDisconnected ||= change === EConnectivityChangeStatus.DISCONNECTED
  })
  try {
    do {
      wasDisconnected = false
      lastRunTime = Date.now()
      yield call(onAppOpenFlow, onAppOpen(cause))
      cause = EAppOpenFlow.RECONNECTED_TO_INTERNET
      // Makes the next run renew the session again, because the renewal may have failed while the device was offline.
      if (wasDisconnected) yield putResolve(resetOnAppOpenTimer())
    } while (wasDisconnected && isInternetAccessible())
  } finally {
    stopListening()
    resolveCurrentRun()
  }
}
