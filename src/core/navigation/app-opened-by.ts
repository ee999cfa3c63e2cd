/** How the app was opened. Sent to analytics. */
export enum EAppOpenedBy {
  UNKNOWN = 'unknown',
  REGULAR_APP_OPEN = 'regular_app_open',
  PUSH_NOTIFICATION_CLICK = 'push_notification_click',
  URL_DEEPLINK = 'url_deeplink',
}

/** How the app was opened without a link or push notification: by a launch or by a return from the background. */
export enum EAppOpenedByDetails {
  FRESH_APP_OPEN = 'fresh open',
  RETURN_FROM_BACKGROUND = 'background',
}
