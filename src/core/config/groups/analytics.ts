/** Analytics engines, event triggers, advertisements and the tracking permission. */
export interface AnalyticsConfig {
  analytics: {
    /** Who is told what happens, in this order. */
    engines: AnalyticsEngineName[]
    /** The reading-engagement engine. */
    LX: {
      isLXEnabled: boolean
      /** Tag when the backend session gives none. */
      lxTag: string
      /** Tag for developer and preview users. */
      lxTagSimulator: string
      /** Share of a full page that counts as its content. */
      lxContentSurfacePercentage: number
      /** "minimal" runs without the user's reference. */
      lxNoConsentBehavior: 'minimal' | 'disable'
    }
    /** The tag manager; off without this block. */
    Jentis?: {tokens?: {android?: string; ios?: string}; trackDomain: string; container: string}
    tagManagerEvents: TagManagerEvents
  }
  consent: {
    property: ConsentProperty
    /** Ids in the consent platform. A vendor that isn't listed is refused; one with the empty id is always granted. */
    vendorIds: Partial<Record<AnalyticsEngineName | 'FIREBASE_CRASHLYTICS', string>>
    /** Who fills the places between the pages. */
    adVendorIds: {GAM: string; SCOREMEDIA: string}
  }
  /** False switches a type off. */
  appEventTriggerManager: Record<AppEventTriggerType, AppEventTriggerConfig | false>
  optionalSdks: {googleAdManager?: boolean}
  showIosAppTrackingTransparencyPermissions: boolean
}

export type AnalyticsEngineName = 'FIREBASE' | 'ADOBE' | 'APPS_FLYER' | 'JENTIS' | 'LECTORO'

/** In whose name the consent platform asks. Without a name it isn't asked, and nobody is permitted anything. */
export interface ConsentProperty {
  accountId: number
  propertyId?: number
  propertyName: string
  privacyManagerId: string
  authId?: string
}

/** What the tag manager is told, and for whom. */
export interface TagManagerEvents {
  /** Names of the vendors behind it, by their ids in the consent platform. */
  consentMap: Record<string, string>
  /** Gives nothing for an event that isn't told. */
  mapEvent: (event: string, state: unknown, parameters: Record<string, unknown>) => TagManagerEvent | undefined
}

type TagManagerEvent = {track: string} & Record<string, unknown>

export type AppEventTriggerType = 'cardList1ContentView' | 'successOIDC' | 'onAuthenticated' | 'appStarted' | 'openedPublication'

interface AppEventTriggerConfig {
  /** Takes the state tree; answers whether it has acted. */
  appEventTrigger: (state: unknown) => Promise<boolean>
  /** Id under which an occurrence is recorded; nothing records none. */
  getEventOccurrenceId: (parameters?: Record<string, unknown>) => string | undefined
  /** Used when the remote configuration has no settings for the type. */
  defaultConfiguration?: AppEventTriggerRules
}

export interface AppEventTriggerRules {
  /** Occurrences that it takes for the trigger to act. */
  amountThreshold?: number
  /** Chance from 0 to 1 that it then acts. */
  handleProbability?: number
  withinLastNbDaysThreshold?: number
  allowRepeatedHandling?: boolean
  isDelayedAction?: boolean
  daysUntilExpiration?: number
}

/** A trigger's configuration with the rules that hold for it. */
export type AppEventTriggerSettings = AppEventTriggerConfig & AppEventTriggerRules

const defaultAppEventTriggerManagerConfig: AnalyticsConfig['appEventTriggerManager'] = {
  cardList1ContentView: false,
  successOIDC: false,
  onAuthenticated: false,
  appStarted: false,
  openedPublication: false,
}

export const analyticsDefaults: AnalyticsConfig = {
  analytics: {
    engines: [],
    LX: {
      isLXEnabled: false,
      lxTag: '',
      lxTagSimulator: '00000000000000000000000000000000',
      lxContentSurfacePercentage: 0.8,
      lxNoConsentBehavior: 'minimal',
    },
    tagManagerEvents: {consentMap: {}, mapEvent: () => undefined},
  },
  consent: {
    property: {accountId: 0, propertyName: '', privacyManagerId: ''},
    vendorIds: {},
    adVendorIds: {GAM: '', SCOREMEDIA: ''},
  },
  appEventTriggerManager: defaultAppEventTriggerManagerConfig,
  optionalSdks: {},
  showIosAppTrackingTransparencyPermissions: false,
}
