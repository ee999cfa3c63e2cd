import {onAppOpen} from '#/app/flows/app-flow-actions'
import {EAppOpenFlow} from '#/app/flows/app-open-causes'
import {isOpenedLongAgo} from '#/app/flows/opening'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {Store} from '#/core/store/store'
import {whenAlertsAreAnswered} from '#/platform/alert'

/** Timers stand still while a machine sleeps: it is the clock that says when to open again. */
const LOOK_AGAIN_AFTER = 60_000

/** What stays in view for days, as on a kitchen table, has its new paper as if the reader returned. Gives the function that ends it. */
export function openAgainInView(isInView: () => boolean) {
  let isOver = false
  let timer = setTimeout(look, LOOK_AGAIN_AFTER)
  async function look() {
    if (isInView() && isOpenedLongAgo()) await openAgain()
    if (!isOver) timer = setTimeout(look, LOOK_AGAIN_AFTER)
  }
  return () => {
    isOver = true
    clearTimeout(timer)
  }
}

async function openAgain() {
  // Nobody may be there: an opening can ask something, and one question is enough.
  await whenAlertsAreAnswered()
  // Right after sleep there may be no network yet. Its return, once it is missed, opens the application as well.
  await ConnectivityListener.forceIsInternetReachableCheck('openAgainInView')
  await Store.dispatch(onAppOpen(EAppOpenFlow.RETURN_FROM_BACKGROUND))
}
