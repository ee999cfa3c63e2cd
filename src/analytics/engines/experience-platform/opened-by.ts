import type {AnalyticsEventState} from '#/analytics/event-state'
import {EAppOpenedBy} from '#/core/navigation/app-opened-by'

/**
 * Names in the publisher's reports for an app that was opened by a push message, by the message's target: a route name or a
 * module code.
 */
const pushTags: Record<string, string> = {
  Home: 'push_notification_edition',
  HOME: 'push_notification_edition',
  Cardlists1: 'push_notification_newsletter',
  CARDLISTS1: 'push_notification_newsletter',
  ExternalWebContentLiveNews: 'push_notification_latest',
  LIVE_NEWS: 'push_notification_latest',
}

const labels: Partial<Record<EAppOpenedBy, string>> = {
  [EAppOpenedBy.UNKNOWN]: 'unknown',
  [EAppOpenedBy.REGULAR_APP_OPEN]: 'regular',
  [EAppOpenedBy.URL_DEEPLINK]: 'url_deeplink',
}

const getPushNotificationTag = (details: string) =>
  /^https?:\/\//.test(details) ? 'push_notification_latest' : (pushTags[details] ?? 'push_notification')

/** Returns how the app was opened, as named in the publisher's reports. A type in the push message takes precedence. */
export function mapAppOpenedByPayload({deviceContext, customData}: AnalyticsEventState) {
  const {openedBy, openedByDetails} = deviceContext.appContext
  if (customData.zkm_message_type) return customData.zkm_message_type
  return openedBy === EAppOpenedBy.PUSH_NOTIFICATION_CLICK ? getPushNotificationTag(openedByDetails) : labels[openedBy]
}
