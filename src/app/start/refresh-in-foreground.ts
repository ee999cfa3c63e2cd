import {onAppOpen} from '#/app/flows/app-flow-actions'
import {EAppOpenFlow} from '#/app/flows/app-open-causes'
import {isAppOpenFlowDue} from '#/app/flows/run-app-open-flow'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {Store} from '#/core/store/store'
import {whenAlertsAreAnswered} from '#/platform/alert'

/** Timers pause while the device sleeps, so the clock is checked at this interval (ms). */
const LOOK_AGAIN_AFTER = 60_000

/**
 * Refreshes an app that stays in the foreground for days, as if the user had returned to it. Returns a function that stops this.
 */
export function refreshInForeground(isInView: () => boolean) {
  let isOver = false
  let timer = setTimeout(look, LOOK_AGAIN_AFTER)
  async function look() {
    if (isInView() && isAppOpenFlowDue()) await openAgain()
    if (!isOver) timer = setTimeout(look, LOOK_AGAIN_AFTER)
  }
  return () => {
    isOver = true
    clearTimeout(timer)
  }
}

async function openAgain() {
  // The flow may show an alert. While nobody answers it, the flow must not run again.
  await whenAlertsAreAnswered()
  // Right after sleep there may be no network yet. If this check notices that, the app-open flow runs again when the connection
  // is back.
  await ConnectivityListener.forceIsInternetReachableCheck('openAgainInView')
  await Store.dispatch(onAppOpen(EAppOpenFlow.RETURN_FROM_BACKGROUND))
}
