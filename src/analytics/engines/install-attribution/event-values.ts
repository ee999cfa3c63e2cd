import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import {EAnalyticsEvent} from '#/core/events/event-names'

/** Names of the events that are sent to the attribution service. All other events are dropped. */
export const eventsMapping: Partial<Record<EAnalyticsEvent, string>> = {
  [EAnalyticsEvent.START_APP]: 'app_open',
  [EAnalyticsEvent.AUTHENTICATED]: 'af_login',
}

export const describeEvent = (event: EAnalyticsEvent, state: AnalyticsEventState, parameters: AnalyticsData): AnalyticsData => ({
  user_id: state.userData.subscriptionReference || 'ANONYMOUS',
  subscription_type: state.userData.subscriptionType,
  app_installation_id: state.deviceContext.device.UDID,
  app_version: state.deviceContext.app.appVersion,
  online_status: state.deviceContext.device.networkStatus,
  ...(event === EAnalyticsEvent.START_APP && {first_open: Boolean(parameters.isFreshInstall)}),
})
