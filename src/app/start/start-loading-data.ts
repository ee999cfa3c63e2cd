import {CMPManager} from '#/advertising/consent/cmp-manager'
import {AnalyticsBaseManager} from '#/analytics/hub'
import {sendUserToAnalytics} from '#/analytics/user-flow'
import {onAppOpen} from '#/app/flows/app-flow-actions'
import {EAppOpenFlow} from '#/app/flows/app-open-causes'
import {runTasks} from '#/app/run-tasks'
import {loadSelectedBrandproduct} from '#/backend/chosen-brand-product'
import {updateLoginStateOfWebPages} from '#/backend/login/after-login'
import {config} from '#/core/config/config'
import {appEvents} from '#/core/feature'
import {FileLog} from '#/core/file-log/file-log'
import {EAppOpenedBy, EAppOpenedByDetails} from '#/core/navigation/app-opened-by'
import {updateWebAppManifests} from '#/core/remote-config/receivers'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {subscribeAlwaysOnTopics} from '#/core/settings/push-notification-state'
import {Store} from '#/core/store/store'

import {loadFirstScreen} from './first-screen'
import {syncPushTopics} from './sync-push-topics'
import {setStartFlag} from './use-start-flags'

const MIN_SPLASH_MILLIS = 2000

/** Starts loading everything that the first screen needs. Each task sets its flag in `useStartFlags` when it is done. */
export function startLoadingData(showOutageMessageIfAny: () => Promise<void>) {
  FileLog.removeOldLogs()
  if (config.showSplashScreen) setTimeout(setStartFlag, MIN_SPLASH_MILLIS, 'splashMinTimeElapsed')
  sendUserToAnalytics()
  void loadSelectedBrandproduct().finally(() => setStartFlag('selectedBrandproductHasLoaded'))

  // Loads the code of the first screen while the user answers the consent dialog. On the first launch, that screen is the
  // onboarding.
  void loadFirstScreen()
  void Store.dispatch(subscribeAlwaysOnTopics())
  void RemoteConfigService.init().then(async () => {
    setStartFlag('remoteConfigInitialized')
    await showOutageMessageIfAny()
    void updateWebAppManifests()
  })
  void CMPManager.getInstance().triggerAppOpenCmpFlow(() => {
    setStartFlag('cmpFlowFinished')
    void runTasks(appEvents.consentAnswered).then(syncPushTopics)
  })
  void runTasks(appEvents.stateLoaded)
  void Store.dispatch(onAppOpen(EAppOpenFlow.APP_STARTUP))
  AnalyticsBaseManager.setAppOpenedBy(EAppOpenedBy.REGULAR_APP_OPEN, EAppOpenedByDetails.FRESH_APP_OPEN)
  // Web pages in the app can't read the login state from the Redux store.
  updateLoginStateOfWebPages()
}
