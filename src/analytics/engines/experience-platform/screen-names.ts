import {EAnalyticsEvent} from '#/core/events/event-names'

const onboardingScreens: Record<string, string> = {
  StaticWelcome: 'OnboardingWelcome',
  StaticHome: 'OnboardingHome',
  StaticLatest: 'OnboardingLatest',
  StaticLife: 'OnboardingLife',
  StaticPuzzles: 'OnboardingPuzzles',
  StaticNewspaper: 'OnboardingNewspaper',
  StaticNewsletters: 'OnboardingNewsletters',
}

const screenNames: Partial<Record<EAnalyticsEvent, string>> = {
  [EAnalyticsEvent.OPENED_HOME]: 'Kiosk',
  [EAnalyticsEvent.OPENED_MORE]: 'More',
  [EAnalyticsEvent.OPENED_GALLERY]: 'Image',
  [EAnalyticsEvent.OPENED_IN_EDITION_NAVIGATION]: 'Navigation',
  [EAnalyticsEvent.CLICKED_SECTION_EDITION_NAVIGATION]: 'Navigation',
  [EAnalyticsEvent.OPENED_ARCHIVE]: 'Archive',
  [EAnalyticsEvent.OPENED_SETTINGS]: 'Settings',
  [EAnalyticsEvent.OPENED_HELP_SETTINGS]: 'Settings/Help',
  [EAnalyticsEvent.OPENED_ABOUT_SETTINGS]: 'Settings/About',
  [EAnalyticsEvent.OPENED_CREDITS_SETTINGS]: 'Settings/Credits',
  [EAnalyticsEvent.OPENED_DISPLAY_SETTINGS]: 'Settings/Display',
  [EAnalyticsEvent.OPENED_FEEDBACK_SETTINGS]: 'Settings/Feedback',
  [EAnalyticsEvent.OPENED_MANAGE_ACCOUNT_SETTINGS]: 'Settings/ManageAccount',
  [EAnalyticsEvent.OPENED_MANAGE_EDITIONS_SETTINGS]: 'Settings/ManageEditions',
  [EAnalyticsEvent.OPENED_AUTOMATIC_DOWNLOAD_SETTINGS]: 'Settings/AutomaticDownload',
  [EAnalyticsEvent.OPENED_NOTIFICATIONS_SETTINGS]: 'Settings/Notifications',
  [EAnalyticsEvent.OPENED_EXTERNAL_WEB_CONTENT]: 'Live',
  [EAnalyticsEvent.STARTED_ONBOARDING_FLOW]: 'Onboarding/InApp/Start',
}

/** Returns the name of the screen in the publisher's reports. */
export function getScreenContentType(event: EAnalyticsEvent, detail: string) {
  if (event === EAnalyticsEvent.OPENED_WEBVIEW_SETTINGS) return `Settings/${detail}`
  if (event === EAnalyticsEvent.PRESSED_ONBOARDING_CONTINUE) return (onboardingScreens[detail] ?? detail) || 'Onboarding/InApp'
  return screenNames[event] ?? ''
}

const rootNames: Record<string, string> = {Cardlists1: 'Newsletters', Home: 'Newspaper'}
const cardListScreens: Record<string, string> = {cardlistsSub: 'Index', cardlistsWebview: 'Content'}

export const getRouteLabel = (route: unknown) => rootNames[String(route)] ?? route

export const getCardListScreenName = (screenName: unknown, rootScreenName: unknown) =>
  `${getRouteLabel(rootScreenName) ?? ''}/${cardListScreens[String(screenName)] ?? 'Home'}`
