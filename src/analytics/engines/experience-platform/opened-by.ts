import type {AnalyticsEventState} from '#/analytics/event-state'
import {EAppOpenedBy} from '#/core/navigation/app-opened-by'

/**
 * Labels for the publisher's reports if a push notification opened the app. The keys are the screens that the notification can
 * open, as a route name or as the code in the push message.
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

/**
 * Returns a label that tells the publisher's reports how the app was opened. If a push message contains its own label, that label
 * is returned.
 */
export function mapAppOpenedByPayload({deviceContext, customData}: AnalyticsEventState) {
  const {openedBy, openedByDetails} = deviceContext.appContext
  if (customData.zkm_message_type) return customData.zkm_message_type
  return openedBy === EAppOpenedBy.PUSH_NOTIFICATION_CLICK ? getPushNotificationTag(openedByDetails) : labels[openedBy]
}
