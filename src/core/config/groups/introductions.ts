import type {EAppRouteName} from '#/core/navigation/routes'

/** Onboarding, and the modals that present new features. */
export interface IntroductionsConfig {
  onboarding: {
    /** "default" is shown at the first launch. The others are started on demand. */
    types: Record<string, OnboardingType> & {default: OnboardingType}
    /** Key of the onboarding type that users can resume from the settings. */
    resumeFromSettings?: string
  }
  discovery: {
    /** New features of this version, in display order. On a new installation they all count as seen. */
    current: string[]
    modals: Record<string, DiscoveryItem>
  }
}

/** Built-in onboarding pages. Any other name is a static page. */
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
  /** Position of the skip button. If undefined, there is none. */
  skipPosition?: 'top' | 'bottom'
  showTitle?: boolean
  showProgressBar?: boolean
  header?: {left: 'logo' | 'empty'; middle: 'logo' | 'empty'}
  /** Screen to show after the last page. Defaults to "initialAppRoute". */
  destination?: 'initialAppRoute' | 'currentRoute'
}

export interface OnboardingItem {
  name: string
  image?: PictureName | {phone: PictureName; tablet: PictureName}
  skippable?: boolean
  showTitle?: boolean
  /** Whether to show the user's progress in the onboarding. By default it is shown if there are several pages. */
  showProgress?: boolean
  /** On the page for notification topics: requests the system permission when the page opens. */
  requestPermissionOnOpen?: boolean
}

/** A file name, or one per color mode. */
type PictureName = string | {light?: string; dark?: string; default?: string}

export enum DiscoveryModalType {
  TOPIC_NOTIFICATIONS = 'topicNotifications',
  READING_FORMAT = 'readingFormat',
  PREFERRED_THEME = 'preferredTheme',
  MANAGE_NOTIFICATIONS = 'manageNotifications',
}

/** `title`, `description` and the button texts are translation keys. */
export interface DiscoveryItem {
  type?: DiscoveryModalType
  title?: string
  description?: string
  image?: string
  imageMaxHeight?: {tablet: number; phone: number}
  primaryButtonText?: string
  secondaryButtonText?: string
  primaryButtonNavigationRoute?: EAppRouteName
  /** Further new features that count as seen if the user skips this one. */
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
