import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import type {PublicationAnalyticsContext} from '#/analytics/publication-context'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

/** Returns the parameters that are sent with every event. */
export function getDefaultInfo({deviceContext, userData}: AnalyticsEventState): AnalyticsData {
  const {app, appContext, device} = deviceContext
  return {
    appVersion: String(app.appVersion),
    deviceType: String(device.deviceType),
    deviceOs: String(device.os),
    userReference: userData.subscriptionReference,
    userType: userData.subscriptionType,
    UDID: String(device.UDID),
    openedBy: appContext.openedBy,
    openedByDetails: appContext.openedByDetails,
    currentScreen: appContext.currentRouteName,
    online: String(device.networkStatus),
    connectivityStatus: String(device.networkType),
    remoteConfigVersion: RemoteConfigService.version,
    orientation: appContext.orientation || '',
    failoverModeEnabled: Boolean(appContext.failoverModeEnabled),
    mediaPlayer: appContext.mediaPlayer ?? 'inactive',
  }
}

/** Returns the parameters that describe the event's edition. Missing values are sent as the string "undefined". */
export function getEventDataInfo({eventData}: AnalyticsEventState) {
  const bundle = (eventData as PublicationAnalyticsContext | undefined)?.bundle
  const pages = bundle?.publication?.pages
  return {
    bundleDateTime: String(bundle?.bundleDateTime),
    bundleId: String(bundle?.bundleReference),
    format: String(bundle?.publication?.format),
    section: String(pages?.map(page => page.section ?? '').join('-')),
    pagePosition: String(pages?.map(page => page.pagePosition).join('-')),
  }
}

export function getMediaPlayerInfo({eventData}: AnalyticsEventState): AnalyticsData {
  const {type, ...playerData} = (eventData?.mediaPlayerEventData ?? {}) as AnalyticsData
  return eventData?.mediaPlayerEventData ? {mediaPlayerType: type, ...playerData} : {}
}
