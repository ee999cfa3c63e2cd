import {config} from '#/core/config/config'
import type {ReopenRule} from '#/core/config/groups/web-content'
import {EExternalWebContentEnvironments, EExternalWebContentModule} from '#/core/config/web-content-modules'
import {IS_UAT_BUILD} from '#/core/constants'
import {isHighEnd, isLowEnd} from '#/core/device/device-info'
import {ERemoteConfigEnvironments} from '#/core/remote-config/environments'

/** Developer settings, and the device's push tokens. */
export interface DevSettingsState {
  numberOfPagesToDownloadBeforeOpening: number
  numberOfConcurrentTasks: number
  numberOfPreLoadingPages: number
  useClientConfig: boolean
  fcmToken: string
  apnsToken: string
  /**
   * Environment of the publisher's web pages, such as "production". Pages in a tab of the app use the environment in
   * `externalWebContentModules` instead.
   */
  externalWebContentEnvironment: string
  externalWebContentEnvironments: string[]
  /** Shows an address bar above web content. */
  useCustomUrlBar: boolean
  numberOfSurveyEvents: number
  /** In minutes. */
  externalWebContentLastVisitedUrlExpire: number
  showReplicaReaderDebugOutlines: boolean
  remoteConfigEnvironment: ERemoteConfigEnvironments
  /** In milliseconds. */
  remoteConfigCacheTime: number
  remoteConfigFetchTime: number
  showReplicaReaderNormalizedGrid: boolean
  allowAllExternalUrls: boolean
  externalWebContentModules: ModulesDevSettings
  /** Shows a form to override the manifest URL of an on-device web app. */
  engineUseCustomUrlHeader: boolean
  enableAdvertisement: boolean
  cmpConfigEnvironment: CmpEnvironment
  jentisDebugSession?: JentisDebugSession
}

export interface WebContentModuleDevSettings {
  externalWebContentEnvironment: string
  externalWebContentEnvironments: string[]
  externalWebContentLastVisitedUrlExpire: number
}

/** Maps the key of each module (a tab of the app) to its settings. Any setting can be missing. */
export type ModulesDevSettings = Partial<Record<string, Partial<WebContentModuleDevSettings>>>

export type CmpEnvironment = 'PROD' | 'UAT'

export interface JentisDebugSession {
  debugCode: string
  version: string
}

const {PRODUCTION} = EExternalWebContentEnvironments
const {externalWebContent} = config

export const getExpiryMinutes = (rule: ReopenRule) => (rule.urlExpireTimeSeconds ? rule.urlExpireTimeSeconds / 60 : 60)

function defaultModuleState(moduleKey: string): WebContentModuleDevSettings {
  const module = externalWebContent.defaultEnv.find(({key}) => key === moduleKey)
  const reopenRule = module?.onOpenFromForeground ?? externalWebContent.onOpenFromForeground
  return {
    externalWebContentEnvironment: (IS_UAT_BUILD && externalWebContent.uatEnvironment) || PRODUCTION,
    // Replaced by the complete list when the remote configuration has been fetched.
    externalWebContentEnvironments: [PRODUCTION],
    // Within this time, the tab reopens the page that the user visited last.
    externalWebContentLastVisitedUrlExpire: getExpiryMinutes(reopenRule),
  }
}

const defaultModulesDevSettingsState = (): ModulesDevSettings =>
  Object.fromEntries(Object.values(EExternalWebContentModule).map(key => [key, defaultModuleState(key)]))

const {numberOfConcurrentTasks, numberOfPreLoadingPages} = config

export const defaultDevSettingsState: DevSettingsState = {
  numberOfPagesToDownloadBeforeOpening: config.numberOfPagesToDownloadBeforeOpening[1]!,
  numberOfConcurrentTasks: isHighEnd() ? numberOfConcurrentTasks.highEnd : numberOfConcurrentTasks.lowEnd,
  numberOfPreLoadingPages: isLowEnd() ? numberOfPreLoadingPages.lowEnd : numberOfPreLoadingPages.highEnd,
  useClientConfig: true,
  fcmToken: '',
  apnsToken: '',
  externalWebContentEnvironment: PRODUCTION,
  externalWebContentEnvironments: [PRODUCTION],
  useCustomUrlBar: false,
  numberOfSurveyEvents: 1,
  externalWebContentLastVisitedUrlExpire: getExpiryMinutes(externalWebContent.onOpenFromForeground),
  showReplicaReaderDebugOutlines: false,
  remoteConfigEnvironment: ERemoteConfigEnvironments.PROD,
  remoteConfigCacheTime: config.remoteConfig.cacheTime,
  remoteConfigFetchTime: config.remoteConfig.fetchTime,
  showReplicaReaderNormalizedGrid: false,
  allowAllExternalUrls: false,
  externalWebContentModules: defaultModulesDevSettingsState(),
  engineUseCustomUrlHeader: false,
  enableAdvertisement: true,
  cmpConfigEnvironment: 'PROD',
}
