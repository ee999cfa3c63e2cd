import type {AccountConfig} from './groups/account'
import type {AnalyticsConfig} from './groups/analytics'
import type {ArchiveConfig} from './groups/archive'
import type {ArticlesConfig} from './groups/articles'
import type {AudioConfig} from './groups/audio'
import type {IntroductionsConfig} from './groups/introductions'
import type {KioskConfig} from './groups/kiosk'
import type {NavigationConfig} from './groups/navigation'
import type {NotificationsConfig} from './groups/notifications'
import type {ReaderConfig} from './groups/reader'
import type {SettingsConfig} from './groups/settings'
import type {StartUpConfig} from './groups/start-up'
import type {StorageConfig} from './groups/storage'
import type {WebContentConfig} from './groups/web-content'

/** All settings that can differ between newspapers. The groups and their defaults are in `groups/`. */
export interface AppConfig
  extends
    StartUpConfig,
    AccountConfig,
    StorageConfig,
    KioskConfig,
    ArchiveConfig,
    ReaderConfig,
    ArticlesConfig,
    NavigationConfig,
    IntroductionsConfig,
    WebContentConfig,
    NotificationsConfig,
    AnalyticsConfig,
    AudioConfig,
    SettingsConfig {}

/** A recursive `Partial`. Arrays and functions are replaced as a whole. */
export type Layer<Value> = Value extends readonly unknown[] | RegExp | ((...values: never[]) => unknown)
  ? Value
  : Value extends object
    ? {[Key in keyof Value]?: Layer<Value[Key]>}
    : Value

/** The settings of one newspaper. Missing keys have the default value. */
export type TitleConfig = Layer<AppConfig>
