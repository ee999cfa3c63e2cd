import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {EAnalyticsEvent} from '#/core/events/event-names'

/** An adapter for one analytics service. The methods must neither block nor throw, even if the service fails. */
export interface AnalyticsEngine {
  analyticsVendorKey: EAnalyticsVendorKey
  /** Reads the user's consent and applies it. Called each time the consent may have changed. */
  initialize: () => void | Promise<void>
  onOpenSessionSuccess: () => void
  getAnalyticsUserId: () => {vendor: EAnalyticsVendorKey; id: string} | undefined
  onLoginSuccess: (subscriptionUserReference?: string) => void
  onLogout: () => void
  receivedEvent: (event: EAnalyticsEvent, state: AnalyticsEventState, parameters: AnalyticsData) => void
}
