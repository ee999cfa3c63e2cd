export enum ModalType {
  SIMPLE = 'simple',
  IN_APP_MESSAGE = 'inAppMessage',
  NOTIFICATION_TOPIC_SETTINGS = 'notificationTopicSettings',
  APP_STARTUP = 'appStartup',
  REGION_SELECTION = 'regionSelection',
  CARD_LIST_1_CONTENT_VIEW_APP_EVENT = 'cardList1ContentViewAppEvent',
  READING_FORMAT_SETTINGS = 'readingFormatSettings',
  CREATE_ACCOUNT = 'createAccount',
  PREFERRED_THEME = 'preferredTheme',
  FULL_MEDIA_PLAYER = 'fullMediaPlayer',
  READING_FORMAT_SHEET = 'readingFormatSheet',
}

export enum ModalTrigger {
  APP_EVENT_FLOW = 'appEventFlow',
  DISCOVERY_FLOW = 'discoveryFlow',
  REGION_KIOSK_FLOW = 'regionKioskFlow',
  IN_APP_MESSAGE = 'inAppMessage',
  APP_STARTED = 'appStarted',
  ACCOUNT_SETTINGS_SIGN_UP_CLICKED = 'accountSettingsSignUpClicked',
  KIOSK_READING_FORMAT_BANNER = 'kioskReadingFormatBanner',
}

/** Describes a modal in analytics events, including what opened it. */
export type ModalAnalytics = {type: ModalType; trigger?: ModalTrigger; title?: string}
