import type {AnalyticsEventState} from '#/analytics/event-state'
import {isPortrait} from '#/core/device/window-info'

import type {Dimensions} from './dimensions'
import {mapAppOpenedByPayload} from './opened-by'

/** Returns the dimensions that are sent with every event. */
export function getCommonContextData(state: AnalyticsEventState): Dimensions {
  const {userData, deviceContext, customData} = state
  const {app, appContext, device} = deviceContext
  return {
    customerID: userData.subscriptionReference.toLowerCase(),
    appinstallID: device.UDID,
    orientation: isPortrait() ? 'portrait' : 'landscape',
    onlineStatus: device.networkStatus,
    appVersion: app.appVersion,
    subscriptionType: userData.subscriptionType,
    liveApp: 'Edition',
    openedBy: mapAppOpenedByPayload(state),
    openedByDetails: appContext.openedByDetails,
    loginType: userData.authenticationProvider,
    recId: customData.rec_id,
  }
}
