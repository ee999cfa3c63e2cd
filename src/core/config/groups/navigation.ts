import type {EExternalWebContentModule} from '#/core/config/web-content-modules'
import type {EBrowserType} from '#/core/navigation/browser-types'
import type {EAppRouteName} from '#/core/navigation/routes'

import type {FolviaConfig} from './kiosk'

/** The bottom bar with its modules, and what links lead to. */
export interface NavigationConfig {
  /** More than one gives the tab bar, else the kiosk stands alone. */
  modules: AppModuleConfig[]
  bottomMenuBar: {
    /** With more modules than this the last place becomes the More tab. */
    maxItems: number
    /** Route of the item selected first, else the first item. */
    defaultNavigationItem?: EAppRouteName
  }
  linking: {
    /** Without a bottom bar, ignore links at launch that lead elsewhere than the first screen. */
    blockNonRootAppOpen: boolean
    webviewUrlConfig?: WebviewUrlConfig
    /** Screen words of "nav" app links. */
    deeplinkScreenMapping?: Record<string, {screen: EAppRouteName; params?: Record<string, unknown>}>
    /** Web links turned into app links; the first match wins, "$<name>" stands for the pattern's group of that name. */
    urlScreenMapping?: {regex: RegExp; matchingDeeplink: string}[]
    /** A second app-link prefix that counts as the application's own. */
    customDeeplinkPrefix?: string
  }
  /** Section shortcuts of the More screen. */
  shortcuts?: Shortcut[]
}

/** What a module can't be without. */
type ModuleContent =
  | {type: 'ewc' | 'ondevicewebapp'; externalWebContentKey: EExternalWebContentModule}
  | {type: 'cardlist'; cardlists: CardListConfig}
  | {type: 'folvia'; folviaConfig: FolviaConfig}
  | {type: 'kiosk' | 'bookmarks' | 'other'}

export type AppModuleConfig = ModuleContent & ModuleSettings

interface ModuleSettings {
  title: string
  screenRoute: EAppRouteName
  externalWebContentKey?: EExternalWebContentModule
  /** Token resource that the module's pages get tokens for. */
  authTokenResource?: string
  isOverlay?: boolean
  /** A second tap on the module's tab doesn't reload it. */
  disableReload?: boolean
  disableRootInjectionInHistory?: boolean
  iOSSwipeGesturesEnabled?: boolean
  moreMenuBehavior?: {hideArrow?: boolean}
  header?: ModuleHeader
  cardlists?: CardListConfig
  folviaConfig?: FolviaConfig
}

/** Buttons of a module's header, by the names that a title's configuration uses. */
export type ModuleHeaderButton = 'archive' | 'bookmarks' | 'settings' | 'search'

export interface ModuleHeader {
  isSmallLogo?: boolean
  left?: ModuleHeaderButton | 'logo' | 'empty'
  middle?: 'title' | 'logo' | 'region' | 'empty'
  right?: ModuleHeaderButton[]
  /** The right actions may fold into a menu. */
  collapseRight?: boolean
  collapseDirection?: 'horizontal' | 'vertical'
}

export interface CardListConfig {
  /** Backend resource of the lists, or the lists themselves. */
  resource: string | object
  screenTitle?: string
  headerLogo?: string
  showSubcardListTitle?: boolean
  isFullWidth?: boolean
  singleLineDate?: boolean
}

/** Which addresses may open inside the application's page views. */
export interface WebviewUrlConfig {
  /** Any address when absent. */
  includeRegex?: string
  excludeRegex?: string
  regexOptions?: string
  othersShouldOpenIn?: EBrowserType
}

export interface Shortcut {
  title: string
  key: string
  href: string
}

export const navigationDefaults: NavigationConfig = {
  modules: [],
  bottomMenuBar: {maxItems: 5},
  linking: {blockNonRootAppOpen: false},
}
