import {AnalyticsBaseManager} from '#/analytics/hub'
import {initBGTask, onAppOpen} from '#/app/flows/app-flow-actions'
import {EAppOpenFlow} from '#/app/flows/app-open-causes'
import {runTasks} from '#/app/run-tasks'
import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {appEvents} from '#/core/feature'
import {FileLog} from '#/core/file-log/file-log'
import {flushDueCounters as logEventCounts} from '#/core/logging/counters'
import {AppLogger} from '#/core/logging/typed-loggers'
import {EAppOpenedBy, EAppOpenedByDetails} from '#/core/navigation/app-opened-by'
import {updateWebAppManifests} from '#/core/remote-config/receivers'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {setIsBackground} from '#/core/store/device-slice'
import {Store} from '#/core/store/store'
import {appState} from '#/platform/app-state'

import {refreshInForeground} from './refresh-in-foreground'

/**
 * Refreshes data when the app returns to the foreground, stays there for a long time, or gets its internet connection back.
 * Returns a function that removes the listeners.
 */
export function subscribeToRefreshEvents(showOutageMessageIfAny: () => Promise<void>) {
  let isActive = appState.getCurrent() === 'active'
  const unsubscribers = [
    appState.onChange(state => {
      if (!isActive && state === 'active') {
        isActive = true
        didReturnFromBackground(showOutageMessageIfAny)
      } else if (isActive && state === 'background') {
        isActive = false
        didGoToBackground()
      }
    }),
    ConnectivityListener.addConnectionStatusChangedListener(stateChange => {
      FileLog.log('handleConnectivityChange', {stateChange})
      if (stateChange !== EConnectivityChangeStatus.RECONNECTED) return
      FileLog.log('GlobalGate - didReconnectFromInternet')
      void Store.dispatch(onAppOpen(EAppOpenFlow.RECONNECTED_TO_INTERNET))
    }),
    refreshInForeground(() => isActive),
  ]
  return () => unsubscribers.forEach(unsubscribe => unsubscribe())
}

/** Called when the user leaves the app. */
function didGoToBackground() {
  FileLog.log('didGoToBackground')
  reportEvent(EAnalyticsEvent.GO_TO_BACKGROUND)
  logEventCounts()
  AppLogger.info({action: 'GO_TO_BACKGROUND'})
  void Store.dispatch(setIsBackground(true))
  // Tells iOS when all downloads have ended, so that it can suspend the app.
  void Store.dispatch(initBGTask())
  void runTasks(appEvents.left)
}

/** Called when the user returns to the app. */
function didReturnFromBackground(showOutageMessageIfAny: () => Promise<void>) {
  void ConnectivityListener.forceIsInternetReachableCheck(/* caller */ 'GlobalGate didReturnFromBackground')
  FileLog.log('GlobalGate - didReturnFromBackground')
  reportEvent(EAnalyticsEvent.RETURN_FROM_BACKGROUND)
  void Store.dispatch(setIsBackground(false))
  void Store.dispatch(onAppOpen(EAppOpenFlow.RETURN_FROM_BACKGROUND))
  void runTasks(appEvents.returned)
  void RemoteConfigService.fetch().then(async () => {
    void updateWebAppManifests()
    await showOutageMessageIfAny()
  })
  AnalyticsBaseManager.setAppOpenedBy(EAppOpenedBy.REGULAR_APP_OPEN, EAppOpenedByDetails.RETURN_FROM_BACKGROUND)
}
