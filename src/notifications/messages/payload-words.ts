/** What a push payload asks for. */
export enum EPushNotificationActionType {
  DEEPLINK = 'DEEPLINK',
  DEEPLINK_EXTERNAL_WEB_CONTENT = 'DEEPLINK_LIVE_NEWS',
}

/** Module codes of push payloads; each leads to the route of the same name, `HOME` to `KIOSK`. */
export enum EPushNotificationToAppRouteName {
  EXTERNAL_WEB_CONTENT_LIVE_NEWS = 'LIVE_NEWS',
  EXTERNAL_WEB_CONTENT_PUZZLES = 'PUZZLES',
  EXTERNAL_WEB_CONTENT_FOR_YOU = 'FOR_YOU',
  CARDLISTS1 = 'CARDLISTS1',
  CARDLISTS2 = 'CARDLISTS2',
  INTERNAL_CARDLISTS = 'INTERNAL_CARDLISTS',
  HOME = 'HOME',
}

/** Kinds of push token. */
export enum EPushNotificationTokenType {
  FCM = 'FCM',
  APNS = 'APNS',
}
