import {config} from '#/core/config/config'
import {EExternalWebContentEnvironments} from '#/core/config/web-content-modules'
import {ERemoteConfigEnvironments} from '#/core/remote-config/environments'
import {selectIsDeveloper, type WithDeveloperFlag} from '#/core/settings/developer-user'

import {type DevSettingsState, expiryInMinutes} from './developer-settings-defaults'

export interface WithDevSettings {
  devSettings: DevSettingsState
}

const field =
  <Field extends keyof DevSettingsState>(name: Field) =>
  (state: WithDevSettings) =>
    state.devSettings[name]

/** The flag may be missing in states that older versions have stored. */
const flag =
  (name: 'allowAllExternalUrls' | 'engineUseCustomUrlHeader' | (`showReplicaReader${string}` & keyof DevSettingsState)) =>
  (state: WithDevSettings): boolean =>
    state.devSettings[name] ?? false

/** Selects the stored value for developers, and `others` for all other users. */
const forDevelopers =
  <Field extends keyof DevSettingsState>(name: Field, others: DevSettingsState[Field]) =>
  (state: WithDevSettings & WithDeveloperFlag) =>
    selectIsDeveloper(state) ? state.devSettings[name] : others

export const selectNumberOfPagesToDownloadBeforeOpening = field('numberOfPagesToDownloadBeforeOpening')
export const selectNumberOfConcurrentTasks = field('numberOfConcurrentTasks')
export const selectNumberOfPreLoadingPages = field('numberOfPreLoadingPages')
export const selectUseClientConfig = field('useClientConfig')
export const selectAPNSToken = field('apnsToken')
export const selectFCMToken = field('fcmToken')
export const selectCustomUrlHeader = field('useCustomUrlBar')
export const selectNumberOfSurveyEvents = field('numberOfSurveyEvents')
export const selectEnableAdvertisement = field('enableAdvertisement')
export const selectCmpConfigEnvironment = field('cmpConfigEnvironment')

export const selectShowReplicaReaderDebugOutlines = flag('showReplicaReaderDebugOutlines')
export const selectShowReplicaReaderNormalizedGrid = flag('showReplicaReaderNormalizedGrid')
export const selectAllowAllExternalUrls = flag('allowAllExternalUrls')
export const selectEngineCustomUrlHeader = flag('engineUseCustomUrlHeader')

export const selectRemoteConfigEnvironment = forDevelopers('remoteConfigEnvironment', ERemoteConfigEnvironments.PROD)
export const selectRemoteConfigCacheTime = forDevelopers('remoteConfigCacheTime', config.remoteConfig.cacheTime)
export const selectRemoteConfigFetchTime = forDevelopers('remoteConfigFetchTime', config.remoteConfig.fetchTime)
export const selectJentisDebugSession = forDevelopers('jentisDebugSession', undefined)

/**
 * Returns the environment, such as "production", that a developer has selected for a module (a tab of the app). Without a module
 * key, returns the environment for web pages outside the tabs.
 */
export const selectExternalWebContentEnvironment =
  ({devSettings}: WithDevSettings) =>
  (moduleKey?: string) =>
    moduleKey
      ? devSettings.externalWebContentModules[moduleKey]?.externalWebContentEnvironment ||
        EExternalWebContentEnvironments.PRODUCTION
      : devSettings.externalWebContentEnvironment

/** If the user returns to a module after this many minutes, it opens its home page instead of its last URL. */
export const externalWebContentLastVisitedUrlExpireBridge = ({devSettings}: WithDevSettings, moduleKey?: string) =>
  (moduleKey ? devSettings.externalWebContentModules[moduleKey] : devSettings)?.externalWebContentLastVisitedUrlExpire ??
  expiryInMinutes(config.externalWebContent.onOpenFromForeground)

export const selectExternalWebContentLastVisitedUrlExpire = (state: WithDevSettings) => (moduleKey?: string) =>
  externalWebContentLastVisitedUrlExpireBridge(state, moduleKey)
