import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {EAnalyticsEvent} from '#/core/events/event-names'

/** Passes events to one analytics service. All methods return immediately and catch the errors of their service. */
export interface AnalyticsEngine {
  analyticsVendorKey: EAnalyticsVendorKey
  /** Checks the user's consent. Called each time the consent may have changed. Resolves when the new consent is in effect. */
  initialize: () => void | Promise<void>
  onOpenSessionSuccess: () => void
  getAnalyticsUserId: () => {vendor: EAnalyticsVendorKey; id: string} | undefined
  onLoginSuccess: (subscriptionUserReference?: string) => void
  onLogout: () => void
  receivedEvent: (event: EAnalyticsEvent, state: AnalyticsEventState, parameters: AnalyticsData) => void
}
