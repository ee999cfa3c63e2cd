/** How the application was opened, for analytics. */
export enum EAppOpenedBy {
  UNKNOWN = 'unknown',
  REGULAR_APP_OPEN = 'regular_app_open',
  PUSH_NOTIFICATION_CLICK = 'push_notification_click',
  URL_DEEPLINK = 'url_deeplink',
}

/** Detail of an opening that had neither link nor push message. */
export enum EAppOpenedByDetails {
  FRESH_APP_OPEN = 'fresh open',
  RETURN_FROM_BACKGROUND = 'background',
}
