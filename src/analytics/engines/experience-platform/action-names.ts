import {EAnalyticsEvent} from '#/core/events/event-names'

/** Names of user actions in the publisher's reports. Events without a name are not sent. */
export const eventsMapping: Partial<Record<EAnalyticsEvent, string>> = {
  [EAnalyticsEvent.DOWNLOAD_INITIALISED]: 'downloadAction',
  [EAnalyticsEvent.CLICKED_CONFIRM_DELETE_EDITION]: 'deleteEdition',
  [EAnalyticsEvent.AUTHENTICATED]: 'login',
  [EAnalyticsEvent.CLICKED_LOGOUT_MANAGE]: 'logout',
  [EAnalyticsEvent.CLICKED_SOCIAL_SHARING]: 'shareAttempt',
  [EAnalyticsEvent.SOCIAL_SHARING_COMPLETED]: 'share',
  [EAnalyticsEvent.VIEW_IMAGE_GALLERY]: 'galleryNext',
  [EAnalyticsEvent.CLICKED_SECTION_EDITION_NAVIGATION]: 'sectionNavigationClick',
  [EAnalyticsEvent.NOTIFICATION_TOPIC_TOGGLE_ON]: 'notificationOn',
  [EAnalyticsEvent.NOTIFICATION_TOPIC_TOGGLE_OFF]: 'notificationOff',
  [EAnalyticsEvent.CLICKED_BOTTOMNAV_MODULE]: 'navigationClick',
  [EAnalyticsEvent.CLICKED_MORE_MODULE_ITEM]: 'navigationClick',
  [EAnalyticsEvent.CLICKED_CARDLISTS_CARD]: 'newsletterClick',
  [EAnalyticsEvent.CLICKED_CARDLISTS_BACK]: 'newsletterBack',
  [EAnalyticsEvent.QUEUED_MEDIAPLAYER_TRACK]: 'podcastLoad',
  [EAnalyticsEvent.CLICKED_MEDIAPLAYER_PLAY]: 'podcastPlay',
  [EAnalyticsEvent.CLICKED_MEDIAPLAYER_PAUSE]: 'podcastPause',
  [EAnalyticsEvent.CLOSED_MEDIAPLAYER]: 'podcastClose',
  [EAnalyticsEvent.EXTERNAL_LOGIN_SUCCESS]: 'oidcLoginComplete',
  [EAnalyticsEvent.CLICKED_SUCCESS_OIDC_MODAL_PRIMARY]: 'assetInteraction',
  [EAnalyticsEvent.VIEW_AD]: 'adView',
}
