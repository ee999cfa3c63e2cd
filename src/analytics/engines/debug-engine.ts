import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'

import type {AnalyticsEngine} from './engine'

/** An analytics engine that does nothing. Copy it as a template for a new engine. */
export const devDebugAnalyticsEngine: AnalyticsEngine = {
  analyticsVendorKey: EAnalyticsVendorKey.LOCAL_DEBUG,
  initialize: () => undefined,
  onOpenSessionSuccess: () => undefined,
  getAnalyticsUserId: () => undefined,
  onLoginSuccess: () => undefined,
  onLogout: () => undefined,
  receivedEvent: () => undefined,
}
