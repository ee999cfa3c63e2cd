import {config} from '#/core/config/config'
import {EExternalWebContentEnvironments} from '#/core/config/web-content-modules'
import {ERemoteConfigEnvironments} from '#/core/remote-config/environments'
import {selectIsDeveloper, type WithDeveloperFlag} from '#/core/settings/developer-user'

import {type DevSettingsState, getExpiryMinutes} from './developer-settings-defaults'

export interface WithDevSettings {
  devSettings: DevSettingsState
}

const selectField =
  <Field extends keyof DevSettingsState>(name: Field) =>
  (state: WithDevSettings) =>
    state.devSettings[name]

/** The flag may be missing in states that older versions have stored. */
const selectFlag =
  (name: 'allowAllExternalUrls' | 'engineUseCustomUrlHeader' | (`showReplicaReader${string}` & keyof DevSettingsState)) =>
  (state: WithDevSettings): boolean =>
    state.devSettings[name] ?? false

/** Selects the stored value for developers, and `defaultValue` for all other users. */
const selectForDevelopers =
  <Field extends keyof DevSettingsState>(name: Field, defaultValue: DevSettingsState[Field]) =>
  (state: WithDevSettings & WithDeveloperFlag) =>
    selectIsDeveloper(state) ? state.devSettings[name] : defaultValue

export const selectNumberOfPagesToDownloadBeforeOpening = selectField('numberOfPagesToDownloadBeforeOpening')
export const selectNumberOfConcurrentTasks = selectField('numberOfConcurrentTasks')
export const selectNumberOfPreLoadingPages = selectField('numberOfPreLoadingPages')
export const selectUseClientConfig = selectField('useClientConfig')
export const selectAPNSToken = selectField('apnsToken')
export const selectFCMToken = selectField('fcmToken')
export const selectCustomUrlHeader = selectField('useCustomUrlBar')
export const selectNumberOfSurveyEvents = selectField('numberOfSurveyEvents')
export const selectEnableAdvertisement = selectField('enableAdvertisement')
export const selectCmpConfigEnvironment = selectField('cmpConfigEnvironment')

export const selectShowReplicaReaderDebugOutlines = selectFlag('showReplicaReaderDebugOutlines')
export const selectShowReplicaReaderNormalizedGrid = selectFlag('showReplicaReaderNormalizedGrid')
export const selectAllowAllExternalUrls = selectFlag('allowAllExternalUrls')
export const selectEngineCustomUrlHeader = selectFlag('engineUseCustomUrlHeader')

export const selectRemoteConfigEnvironment = selectForDevelopers('remoteConfigEnvironment', ERemoteConfigEnvironments.PROD)
export const selectRemoteConfigCacheTime = selectForDevelopers('remoteConfigCacheTime', config.remoteConfig.cacheTime)
export const selectRemoteConfigFetchTime = selectForDevelopers('remoteConfigFetchTime', config.remoteConfig.fetchTime)
export const selectJentisDebugSession = selectForDevelopers('jentisDebugSession', undefined)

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
  getExpiryMinutes(config.externalWebContent.onOpenFromForeground)

export const selectExternalWebContentLastVisitedUrlExpire = (state: WithDevSettings) => (moduleKey?: string) =>
  externalWebContentLastVisitedUrlExpireBridge(state, moduleKey)
