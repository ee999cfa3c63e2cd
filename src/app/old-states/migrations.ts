import {EAuthenticationProvider} from '#/backend/user/user-enums'
import {config} from '#/core/config/config'
import type {Migrations} from '#/core/store/migrations'

import {changeSlice, combineSteps, DEFAULT, type Fields, resetSlices, toRecord, withoutSlices} from './change-slice'
import {createListsByToken} from './lists-by-token'
import {moveManifests} from './move-manifests'

/** The feature "external web content" used to be called "live news". Moves its settings to the new names. */
const renameLiveNews = combineSteps(
  changeSlice('userInfo', {newsflowMessaging: undefined, NewsFlowEnvironments: undefined}),
  changeSlice('devSettings', settings => ({
    externalWebContentLastVisitedUrlExpire:
      settings.liveNewsLastVistedUrlExpire || settings.externalWebContentLastVisitedUrlExpire,
    externalWebContentEnvironment: settings.newsFlowEnvironment || settings.externalWebContentEnvironment,
    liveNewsLastVistedUrlExpire: undefined,
    newsFlowEnvironment: undefined,
  })),
  withoutSlices('liveNews'),
  // Replaces the slice `liveNews`, and starts with its default values.
  resetSlices('externalWebContent'),
)

const selectNearestFontScale = ({fontScale}: Fields) => {
  const storedScale = Number(fontScale ?? NaN)
  const {fontSizes: availableScales} = config.settings
  const getDistance = (scale: number) => Math.abs(scale - storedScale)
  // If no scale was stored, all distances are `NaN`. Comparisons with `NaN` are false, so the first scale is used.
  return {
    fontScale: availableScales.reduce((nearestScale, scale) =>
      getDistance(scale) < getDistance(nearestScale) ? scale : nearestScale,
    ),
  }
}

const addAuthenticationProvider = (subscription: unknown, user: unknown) => ({
  ...toRecord(subscription),
  authenticationProvider: toRecord(user).email ? EAuthenticationProvider.EMAIL : undefined,
})

/**
 * Each function migrates a stored state to the version in its key. Versions without a function need no migration: they only added
 * fields, which get default values on load, or changed fields that a later version removes.
 */
export const migrations: Migrations = {
  2: moveManifests,
  4: changeSlice('settings', {automaticDownload: DEFAULT}),
  7: resetSlices('device'),
  8: resetSlices('devSettings'),
  11: resetSlices('pushNotification'),
  12: changeSlice('pushNotification', {serverSyncNeeded: true}),
  13: renameLiveNews,
  14: createListsByToken,
  // Existing users don't get the onboarding, but are introduced to new features.
  15: state => ({...withoutSlices('activeModule')(state), appNavigation: {onboardingFlowFinished: true}, discovery: {seen: []}}),
  16: changeSlice('userInfo', {externalWebContentMessaging: undefined, ExternalWebContentEnvironments: undefined}),
  17: changeSlice('settings', {readWhereLeftOff: true}),
  18: combineSteps(
    changeSlice('devSettings', {
      remoteConfigEnvironment: DEFAULT,
      remoteConfigCacheTime: DEFAULT,
      remoteConfigFetchTime: DEFAULT,
    }),
    resetSlices('remoteConfig'),
  ),
  19: changeSlice('pushNotification', {subscribedAlwaysOnTopics: []}),
  20: changeSlice('userInfo', ({subscription, user}) => ({subscription: addAuthenticationProvider(subscription, user)})),
  21: changeSlice('settings', {landscapeDualPageMode: DEFAULT}),
  22: combineSteps(
    changeSlice('devSettings', {externalWebContentModules: DEFAULT}),
    changeSlice('externalWebContent', {externalWebContentModules: DEFAULT}),
  ),
  23: changeSlice('remoteConfig', {version: DEFAULT}),
  24: changeSlice('settings', selectNearestFontScale),
  25: changeSlice('settings', {preferredReadingFormat: DEFAULT}),
  26: resetSlices('onDeviceWebapp'),
  27: changeSlice('appNavigation', {lastVisitedModule: undefined}),
  28: changeSlice('devSettings', {enableAdvertisement: DEFAULT}),
  29: changeSlice('pushNotification', {hasConfiguredPushTopics: true}),
}
