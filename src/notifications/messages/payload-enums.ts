/** Actions in push payloads. */
export enum EPushNotificationActionType {
  DEEPLINK = 'DEEPLINK',
  DEEPLINK_EXTERNAL_WEB_CONTENT = 'DEEPLINK_LIVE_NEWS',
}

/** Module codes in push payloads. Each one opens the route with the same name, but `HOME` opens the kiosk. */
export enum EPushNotificationToAppRouteName {
  EXTERNAL_WEB_CONTENT_LIVE_NEWS = 'LIVE_NEWS',
  EXTERNAL_WEB_CONTENT_PUZZLES = 'PUZZLES',
  EXTERNAL_WEB_CONTENT_FOR_YOU = 'FOR_YOU',
  CARDLISTS1 = 'CARDLISTS1',
  CARDLISTS2 = 'CARDLISTS2',
  INTERNAL_CARDLISTS = 'INTERNAL_CARDLISTS',
  HOME = 'HOME',
}

/** Types of push tokens. */
export enum EPushNotificationTokenType {
  FCM = 'FCM',
  APNS = 'APNS',
}
