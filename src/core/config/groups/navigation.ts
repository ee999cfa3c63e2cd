import type {EExternalWebContentModule} from '#/core/config/web-content-modules'
import type {EBrowserType} from '#/core/navigation/browser-types'
import type {EAppRouteName} from '#/core/navigation/routes'

import type {FolviaConfig} from './kiosk'

/** The tab bar, and the screens that links open. */
export interface NavigationConfig {
  /** Modules are the app's tabs. With fewer than two modules, there is no tab bar and the app shows only the kiosk. */
  modules: AppModuleConfig[]
  bottomMenuBar: {
    /** Maximum number of tabs. If there are more modules, the last tab is "More". */
    maxItems: number
    /** Route of the tab that is selected when the app is launched. Defaults to the first tab. */
    defaultNavigationItem?: EAppRouteName
  }
  linking: {
    /** For apps without a tab bar. If true, a link that launches the app is ignored, unless it opens the first screen. */
    blockNonRootAppOpen: boolean
    webviewUrlConfig?: WebviewUrlConfig
    /** Maps the names in links such as "…://nav/puzzles" to screens. */
    deeplinkScreenMapping?: Record<string, {screen: EAppRouteName; params?: Record<string, unknown>}>
    /** Converts web links to app links. The first match wins. "$<name>" inserts the named group of `regex`. */
    urlScreenMapping?: {regex: RegExp; matchingDeeplink: string}[]
    /** A second URL scheme that is treated as the app's own. */
    customDeeplinkPrefix?: string
  }
  /** Additional links on the "More" screen. */
  shortcuts?: Shortcut[]
}

/** Required settings, depending on the type of the module. */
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
  /** Backend resource for which the module's pages receive an access token. */
  authTokenResource?: string
  isOverlay?: boolean
  /** If true, tapping the selected tab again doesn't reload the module. */
  disableReload?: boolean
  disableRootInjectionInHistory?: boolean
  iOSSwipeGesturesEnabled?: boolean
  moreMenuBehavior?: {hideArrow?: boolean}
  header?: ModuleHeader
  cardlists?: CardListConfig
  folviaConfig?: FolviaConfig
}

/** Buttons in the header of a module (a tab of the app). The configuration uses these names. */
export type ModuleHeaderButton = 'archive' | 'bookmarks' | 'settings' | 'search'

export interface ModuleHeader {
  isSmallLogo?: boolean
  left?: ModuleHeaderButton | 'logo' | 'empty'
  middle?: 'title' | 'logo' | 'region' | 'empty'
  right?: ModuleHeaderButton[]
  /** Whether the buttons on the right can collapse into a menu. */
  collapseRight?: boolean
  collapseDirection?: 'horizontal' | 'vertical'
}

export interface CardListConfig {
  /** Backend resource with the card lists, or the card lists themselves. */
  resource: string | object
  screenTitle?: string
  headerLogo?: string
  showSubcardListTitle?: boolean
  isFullWidth?: boolean
  singleLineDate?: boolean
}

/** Which URLs may open in the app's web views. */
export interface WebviewUrlConfig {
  /** If undefined, every URL is allowed. */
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
