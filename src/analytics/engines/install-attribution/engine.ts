import {checkConsent} from '#/analytics/engines/consent'
import type {AnalyticsEngine} from '#/analytics/engines/engine'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {config} from '#/core/config/config'
import {isIos} from '#/core/device/device-info'
import {FileLog} from '#/core/file-log/file-log'
import {buildSettings} from '#/platform/build-settings'
import {installAttribution} from '#/platform/install-attribution'

import {describeEvent, eventsMapping} from './event-values'
import {linkAdobe} from './link-visitor'

/** Sends app starts and logins to the install attribution service. */
export function createAnalyticsEngineAppsFlyer(): AnalyticsEngine {
  let isAllowed = false
  let hasLoggedMissingKey = false

  function initializeSdk(devKey: string) {
    installAttribution.enableTCFDataCollection(true)
    installAttribution.init(
      {
        devKey,
        isDebug: false,
        ...(isIos() && {appId: `id${config.appleAppID}`}),
        manualStart: true,
        timeToWaitForATTUserAuthorization: 0,
      },
      () => void linkAdobe(),
      error => FileLog.error('AppsFlyer | setup FAILED', undefined, error),
    )
  }

  return {
    analyticsVendorKey: EAnalyticsVendorKey.APPS_FLYER,
    async initialize() {
      const devKey = buildSettings.ATTRIBUTION_KEY
      if (!devKey) {
        if (!hasLoggedMissingKey) FileLog.info('AppsFlyer: disabled, because ATTRIBUTION_KEY is not set')
        hasLoggedMissingKey = true
        return
      }
      initializeSdk(devKey)
      isAllowed = await checkConsent(EAnalyticsVendorKey.APPS_FLYER, 'AppsFlyer')
      installAttribution.stop(!isAllowed)
      if (isAllowed) installAttribution.start()
    },
    onOpenSessionSuccess: () => undefined,
    getAnalyticsUserId: () => undefined,
    onLoginSuccess: () => undefined,
    onLogout: () => undefined,
    receivedEvent(event, state, parameters) {
      const eventName = eventsMapping[event]
      if (!isAllowed || !eventName) return
      installAttribution.logEvent(eventName, describeEvent(event, state, parameters)).catch(error => {
        FileLog.error('AppsFlyer | Error occurred while logging event', {eventName}, error)
      })
    },
  }
}
