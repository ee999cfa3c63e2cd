/** Values of `type` and `actionType` in push messages. */
export enum EPushNotificationActionType {
  DEEPLINK = 'DEEPLINK',
  DEEPLINK_EXTERNAL_WEB_CONTENT = 'DEEPLINK_LIVE_NEWS',
}

/** Values of `module` in push messages. Each one opens the tab with the same name, except `HOME`, which opens the kiosk. */
export enum EPushNotificationToAppRouteName {
  EXTERNAL_WEB_CONTENT_LIVE_NEWS = 'LIVE_NEWS',
  EXTERNAL_WEB_CONTENT_PUZZLES = 'PUZZLES',
  EXTERNAL_WEB_CONTENT_FOR_YOU = 'FOR_YOU',
  CARDLISTS1 = 'CARDLISTS1',
  CARDLISTS2 = 'CARDLISTS2',
  INTERNAL_CARDLISTS = 'INTERNAL_CARDLISTS',
  HOME = 'HOME',
}

/** The push services whose tokens are sent to the backend. */
export enum EPushNotificationTokenType {
  FCM = 'FCM',
  APNS = 'APNS',
}
