import {checkConsent} from '#/analytics/engines/consent'
import type {AnalyticsEngine} from '#/analytics/engines/engine'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {appAnalytics} from '#/platform/app-analytics'

import {getEventPayload} from './event-payload'
import {validateParameter} from './validate-parameter'

/** Sends all events to the app analytics service. */
export function createAnalyticsEngineFirebase(): AnalyticsEngine {
  let isAllowed = false
  return {
    analyticsVendorKey: EAnalyticsVendorKey.FIREBASE,
    async initialize() {
      isAllowed = await checkConsent(EAnalyticsVendorKey.FIREBASE, 'Firebase')
      void appAnalytics.setCollectionEnabled(isAllowed).catch(() => undefined)
    },
    onOpenSessionSuccess: () => undefined,
    getAnalyticsUserId: () => undefined,
    onLoginSuccess: () => undefined,
    onLogout: () => undefined,
    receivedEvent(event, state, parameters) {
      if (!isAllowed) return
      void appAnalytics.logEvent(event, validateParameter(getEventPayload(event, state, parameters))).catch(() => undefined)
    },
  }
}
