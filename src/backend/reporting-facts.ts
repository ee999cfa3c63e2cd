import {registerHubSources} from '#/analytics/hub-sources'
import {provideConnectionFacts} from '#/core/connection-facts'
import {setupLogging} from '#/core/logging/setup'
import {selectPreferredReadingFormat, type WithSettings} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'

import {ConnectivityListener} from './connectivity/connectivity-listener'
import {getBaseUrl} from './requests/backend-addresses'
import type {WithUserInfo} from './user/user-info-state'
import {selectRegionCode, selectRegionName, selectSubscriptionId, selectUserProfileValues} from './user/user-selectors'

const getState = () => Store.getState<WithUserInfo & WithSettings>()

/** Tells logs and analytics, which lie below, who reads and how the device is connected. To be called first at the start. */
export function provideReportingFacts() {
  provideConnectionFacts({
    getConnectionType: () => ConnectivityListener.getConnectionType(),
    isInternetAccessible: () => ConnectivityListener.isInternetAccessible(),
  })
  registerHubSources({getBaseUrl, getReaderFacts})
  setupLogging(() => {
    const state = getState()
    return state ? selectSubscriptionId(state) : 0
  })
}

function getReaderFacts() {
  const state = getState()
  if (!state) return {}
  return {
    userProfileValues: selectUserProfileValues(state),
    preferredReadingFormat: selectPreferredReadingFormat(state),
    region: {code: selectRegionCode(state), name: selectRegionName(state)},
  }
}
