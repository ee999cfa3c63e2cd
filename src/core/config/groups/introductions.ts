import type {EAppRouteName} from '#/core/navigation/routes'

/** What introduces the application and its news to the reader. */
export interface IntroductionsConfig {
  onboarding: {
    /** "default" runs at the first start; the others are launched on demand. */
    types: Record<string, OnboardingType> & {default: OnboardingType}
    /** Type that the settings offer to resume. */
    resumeFromSettings?: string
  }
  discovery: {
    /** Discoveries of this version, in the order they are shown; a fresh install counts them all as seen. */
    current: string[]
    modals: Record<string, DiscoveryItem>
  }
}

/** Built-in onboarding pages; any other name is a static page. */
export enum EPlatformOnboardingItemName {
  BRANDPRODUCT_SELECTION = 'PlatformBrandproductSelection',
  REGION_SELECTION = 'PlatformRegionSelection',
  NOTIFICATION_SETTINGS = 'PlatformNotificationSettings',
  NOTIFICATION_OS_SETTINGS = 'PlatformNotificationOsSettings',
  READING_FORMAT_SETTINGS = 'PlatformReadingFormatSettings',
  PREFERRED_THEME_SETTINGS = 'PlatformPreferredThemeSettings',
  FONT_SIZE_SETTINGS = 'PlatformFontSizeSettings',
}

export interface OnboardingType {
  items: OnboardingItem[]
  skippable?: boolean
  /** Beside the continue button; without it there is no skip control. */
  skipPosition?: 'top' | 'bottom'
  showTitle?: boolean
  showProgressBar?: boolean
  header?: {left: 'logo' | 'empty'; middle: 'logo' | 'empty'}
  /** Where finishing leads; "initialAppRoute" when absent. */
  destination?: 'initialAppRoute' | 'currentRoute'
}

export interface OnboardingItem {
  name: string
  image?: PictureName | {phone: PictureName; tablet: PictureName}
  skippable?: boolean
  showTitle?: boolean
  /** The page's place in the flow; shown where there are several pages when absent. */
  showProgress?: boolean
  /** The page for notification topics asks for the system's permission when it opens. */
  requestPermissionOnOpen?: boolean
}

/** A file name, or one for each colour mode. */
type PictureName = string | {light?: string; dark?: string; default?: string}

export enum DiscoveryModalType {
  TOPIC_NOTIFICATIONS = 'topicNotifications',
  READING_FORMAT = 'readingFormat',
  PREFERRED_THEME = 'preferredTheme',
  MANAGE_NOTIFICATIONS = 'manageNotifications',
}

/** Texts are translation keys. */
export interface DiscoveryItem {
  type?: DiscoveryModalType
  title?: string
  description?: string
  image?: string
  imageMaxHeight?: {tablet: number; phone: number}
  primaryButtonText?: string
  secondaryButtonText?: string
  primaryButtonNavigationRoute?: EAppRouteName
  /** Further discoveries that count as seen once this one is skipped. */
  onSkipHide?: string[]
}

export const introductionsDefaults: IntroductionsConfig = {
  onboarding: {
    types: {
      default: {
        items: [],
        skippable: false,
        showTitle: true,
        showProgressBar: false,
        skipPosition: 'bottom',
        header: {left: 'empty', middle: 'logo'},
      },
    },
  },
  discovery: {current: [], modals: {}},
}
