import {createAction, createReducer, type PayloadActionCreator} from '@reduxjs/toolkit'

import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import type {ERemoteConfigEnvironments} from '#/core/remote-config/environments'
import {defineSlice} from '#/core/store/slice'

import {
  defaultDevSettingsState,
  type CmpEnvironment,
  type DevSettingsState,
  type JentisDebugSession,
  type ModulesDevSettings,
  type WebContentModuleDevSettings,
} from './developer-settings-defaults'

interface AvailableEnvironments {
  moduleKey: string
  externalWebContentEnvironments: string[]
}

export const setNumberOfPagesToDownloadBeforeOpening = createAction<number>('SET_NUMBER_OF_PAGES_TO_DOWNLOAD_BEFORE_OPENING')
export const setNumberOfPreLoadingPages = createAction<number>('SET_NUMBER_OF_PRE_LOADING_PAGES')
export const setNumberOfConcurrentTasks = createAction<number>('SET_NUMBER_OF_CONCURRENT_TASKS')
export const setUseClientConfig = createAction<boolean>('SET_USE_CLIENT_CONFIG')
export const setAPNSToken = createAction<string>('SET_APNS_TOKEN')
export const setFCMToken = createAction<string>('SET_FCM_TOKEN')
/** Without a `moduleKey`, the environment applies to web pages outside modules (the app's tabs). */
export const setSelectedExternalWebContentEnvironment = createAction<{
  externalWebContentEnvironment: string
  moduleKey?: string
}>('SET_EXTERNAL_WEB_CONTENT_ENVIRONMENT')
export const setAvailableExternalWebContentEnvironments = createAction<
  Omit<AvailableEnvironments, 'moduleKey'> & {moduleKey?: string}
>('SET_EXTERNAL_WEB_CONTENT_ENVIRONMENTS')
export const setBatchAvailableExternalWebContentEnvironments = createAction<AvailableEnvironments[]>(
  'SET_BATCH_EXTERNAL_WEB_CONTENT_ENVIRONMENTS',
)
export const setUseCustomUrlHeader = createAction<boolean>('SET_USE_CUSTOMER_URL_HEADER')
export const setSurveyEvents = createAction<number>('SET_SURVEY_EVENTS')
/** The payload is in minutes and applies to all modules. */
export const setExternalWebContentLastVisitedExpireTime = createAction<number>(
  'SET_EXTERNAL_WEB_CONTENT_LAST_VISITED_EXPIRE_TIME',
)
export const setShowReplicaReaderDebugOutlines = createAction<boolean>('SET_SHOW_REPLICA_READER_DEBUG_OUTLINES')
export const setRemoteConfigEnvironment = createAction<ERemoteConfigEnvironments>('SET_REMOTE_CONFIG_ENVIRONMENT')
export const setRemoteConfigCacheTime = createAction<number>('SET_REMOTE_CONFIG_CACHE_TIME')
export const setRemoteConfigFetchTime = createAction<number>('SET_REMOTE_CONFIG_FETCH_TIME')
export const setShowReplicaReaderNormalizedGrid = createAction<boolean>('SET_SHOW_REPLICA_NORMALIZED_GRID')
export const setAllowAllExternalUrls = createAction<boolean>('SET_ALLOW_ALL_EXTERNAL_URLS')
export const setEngineCustomUrlHeader = createAction<boolean>('SET_ENGINE_CUSTOM_URL_HEADER')
export const setEnableAdvertisement = createAction<boolean>('SET_ENABLE_ADS')
export const setCmpConfigEnvironment = createAction<CmpEnvironment>('SET_CMP_CONFIG_ENVIRONMENT')
export const setJentisDebugSession = createAction<JentisDebugSession | undefined>('SET_JENTIS_DEBUG_SESSION')

/** Actions whose payload is the new value of one field. */
const fieldActions = {
  numberOfPagesToDownloadBeforeOpening: setNumberOfPagesToDownloadBeforeOpening,
  numberOfPreLoadingPages: setNumberOfPreLoadingPages,
  numberOfConcurrentTasks: setNumberOfConcurrentTasks,
  useClientConfig: setUseClientConfig,
  apnsToken: setAPNSToken,
  fcmToken: setFCMToken,
  useCustomUrlBar: setUseCustomUrlHeader,
  numberOfSurveyEvents: setSurveyEvents,
  showReplicaReaderDebugOutlines: setShowReplicaReaderDebugOutlines,
  remoteConfigEnvironment: setRemoteConfigEnvironment,
  remoteConfigCacheTime: setRemoteConfigCacheTime,
  remoteConfigFetchTime: setRemoteConfigFetchTime,
  showReplicaReaderNormalizedGrid: setShowReplicaReaderNormalizedGrid,
  allowAllExternalUrls: setAllowAllExternalUrls,
  engineUseCustomUrlHeader: setEngineCustomUrlHeader,
  enableAdvertisement: setEnableAdvertisement,
  cmpConfigEnvironment: setCmpConfigEnvironment,
  jentisDebugSession: setJentisDebugSession,
} satisfies {[Field in keyof DevSettingsState]?: PayloadActionCreator<DevSettingsState[Field]>}

const updateModule = (
  modules: ModulesDevSettings,
  moduleKey: string,
  changes: Partial<WebContentModuleDevSettings>,
): ModulesDevSettings => ({...modules, [moduleKey]: {...modules[moduleKey], ...changes}})

const getModulesWithLastVisitedExpireTime = (state: DevSettingsState, minutes: number) =>
  Object.values(EExternalWebContentModule).reduce(
    (modules, key) => updateModule(modules, key, {externalWebContentLastVisitedUrlExpire: minutes}),
    state.externalWebContentModules,
  )

/**
 * Changes the settings of a module (a tab of the app). Without a `moduleKey`, changes the settings for all other web pages, which
 * are in the root of the state.
 */
const updateWebContentSettings = (
  state: DevSettingsState,
  moduleKey: string | undefined,
  changes: Partial<WebContentModuleDevSettings>,
): DevSettingsState =>
  moduleKey
    ? {...state, externalWebContentModules: updateModule(state.externalWebContentModules, moduleKey, changes)}
    : {...state, ...changes}

/** Ignores resets: the developer settings stay until the app is reinstalled. */
export const devSettingsReducer = createReducer(defaultDevSettingsState, builder => {
  for (const [field, action] of Object.entries(fieldActions)) {
    builder.addCase(action.type, (state, {payload}: {type: string; payload?: unknown}) => ({...state, [field]: payload}))
  }
  builder
    .addCase(setSelectedExternalWebContentEnvironment, (state, {payload: {moduleKey, externalWebContentEnvironment}}) =>
      updateWebContentSettings(state, moduleKey, {externalWebContentEnvironment}),
    )
    .addCase(setAvailableExternalWebContentEnvironments, (state, {payload: {moduleKey, externalWebContentEnvironments}}) =>
      updateWebContentSettings(state, moduleKey, {externalWebContentEnvironments}),
    )
    .addCase(setBatchAvailableExternalWebContentEnvironments, (state, {payload}) =>
      payload.reduce<DevSettingsState>(
        (next, {moduleKey, externalWebContentEnvironments}) =>
          updateWebContentSettings(next, moduleKey, {externalWebContentEnvironments}),
        state,
      ),
    )
    .addCase(setExternalWebContentLastVisitedExpireTime, (state, {payload: minutes}) => ({
      ...state,
      externalWebContentLastVisitedUrlExpire: minutes,
      externalWebContentModules: getModulesWithLastVisitedExpireTime(state, minutes),
    }))
})

export const devSettingsSlice = defineSlice({name: 'devSettings', reducer: devSettingsReducer, stored: 'encrypted'})
