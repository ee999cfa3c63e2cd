import type {AnalyticsEventState, Facts} from '#/analytics/event-state'
import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {EAnalyticsEvent} from '#/core/events/event-names'

/** One outlet of the analytics. Every operation returns at once and keeps its vendor's failures to itself. */
export interface AnalyticsEngine {
  analyticsVendorKey: EAnalyticsVendorKey
  /** Asks for the reader's consent anew; called many times in one run. Settles once the answer holds. */
  initialize: () => void | Promise<void>
  onOpenSessionSuccess: () => void
  getAnalyticsUserId: () => {vendor: EAnalyticsVendorKey; id: string} | undefined
  onLoginSuccess: (subscriptionUserReference?: string) => void
  onLogout: () => void
  receivedEvent: (event: EAnalyticsEvent, state: AnalyticsEventState, parameters: Facts) => void
}
