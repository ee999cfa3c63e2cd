import {checkConsent} from '#/analytics/engines/consent'
import type {AnalyticsEngine} from '#/analytics/engines/engine'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'
import {buildSettings} from '#/platform/build-settings'
import {experiencePlatform} from '#/platform/experience-platform'

import {handleEvents} from './handle-events'
import {storeAdobeIdentityInfoForOnDeviceWebapp} from './visitor-id'

/** Sends screen views and user actions to the experience platform. */
export function createAnalyticsEngineAdobe(): AnalyticsEngine {
  let isAllowed = false
  let hasLoggedMissingAppId = false

  async function initializeSdk(appId: string) {
    experiencePlatform.setLogLevel('ERROR')
    try {
      await experiencePlatform.init(appId)
    } catch (error) {
      FileLog.error(`Adobe SDK initialization failed: ${stringifyError(error)}`)
    }
  }

  return {
    analyticsVendorKey: EAnalyticsVendorKey.ADOBE,
    async initialize() {
      const appId = buildSettings.EXPERIENCE_APP_ID
      if (!appId) {
        if (!hasLoggedMissingAppId) FileLog.info('Adobe: disabled, because EXPERIENCE_APP_ID is not set')
        hasLoggedMissingAppId = true
        return
      }
      // Only starts the SDK. No events are sent before the user has agreed.
      const initialization = initializeSdk(appId)
      isAllowed = await checkConsent(EAnalyticsVendorKey.ADOBE, 'Adobe')
      await initialization
      await experiencePlatform
        .setPrivacyStatus(isAllowed ? 'optedin' : 'optedout')
        .catch(error => FileLog.error('Adobe: failed to set the privacy status', undefined, error))
      void storeAdobeIdentityInfoForOnDeviceWebapp()
    },
    onOpenSessionSuccess: () => undefined,
    getAnalyticsUserId: () => undefined,
    onLoginSuccess: () => void storeAdobeIdentityInfoForOnDeviceWebapp(),
    onLogout: () => void storeAdobeIdentityInfoForOnDeviceWebapp(),
    receivedEvent(...event) {
      if (isAllowed) void handleEvents(...event).catch(() => undefined)
    },
  }
}
