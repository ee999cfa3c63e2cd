import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'

import type {AnalyticsEngine} from './engine'

/** An engine without any effect. Copy it to add a new one. */
export const devDebugAnalyticsEngine: AnalyticsEngine = {
  analyticsVendorKey: EAnalyticsVendorKey.LOCAL_DEBUG,
  initialize: () => undefined,
  onOpenSessionSuccess: () => undefined,
  getAnalyticsUserId: () => undefined,
  onLoginSuccess: () => undefined,
  onLogout: () => undefined,
  receivedEvent: () => undefined,
}
