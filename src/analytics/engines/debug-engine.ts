import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'

import type {AnalyticsEngine} from './engine'

/** The bare form of an engine. */
export const devDebugAnalyticsEngine: AnalyticsEngine = {
  analyticsVendorKey: EAnalyticsVendorKey.LOCAL_DEBUG,
  initialize: () => undefined,
  onOpenSessionSuccess: () => undefined,
  getAnalyticsUserId: () => undefined,
  onLoginSuccess: () => undefined,
  onLogout: () => undefined,
  receivedEvent: () => undefined,
}
