import {EAuthenticationProvider} from '#/backend/user/user-words'
import {config} from '#/core/config/config'
import type {Migrations} from '#/core/store/migrations'

import {change, DEFAULT, type Fields, inOrder, recordOf, resetSlices, without} from './change-slice'
import {keepManifests} from './keep-manifests'
import {listByToken} from './lists-by-token'

/** The feature "live news" was renamed to "external web content". */
const renameLiveNews = inOrder(
  change('userInfo', {newsflowMessaging: undefined, NewsFlowEnvironments: undefined}),
  change('devSettings', settings => ({
    externalWebContentLastVisitedUrlExpire:
      settings.liveNewsLastVistedUrlExpire || settings.externalWebContentLastVisitedUrlExpire,
    externalWebContentEnvironment: settings.newsFlowEnvironment || settings.externalWebContentEnvironment,
    liveNewsLastVistedUrlExpire: undefined,
    newsFlowEnvironment: undefined,
  })),
  without('liveNews'),
  resetSlices('externalWebContent'),
)

const nearestFontSize = ({fontScale}: Fields) => {
  const distance = (size: number) => Math.abs(size - Number(fontScale ?? NaN))
  return {fontScale: config.settings.fontSizes.reduce((best, size) => (distance(size) < distance(best) ? size : best))}
}

const findProvider = (subscription: unknown, user: unknown) => ({
  ...recordOf(subscription),
  authenticationProvider: recordOf(user).email ? EAuthenticationProvider.EMAIL : undefined,
})

/**
 * Each function migrates a stored state to the version in its key. Versions without an entry only changed fields that a later
 * version drops, or added fields, which get their defaults when the state is loaded.
 */
export const migrations: Migrations = {
  2: keepManifests,
  4: change('settings', {automaticDownload: DEFAULT}),
  7: resetSlices('device'),
  8: resetSlices('devSettings'),
  11: resetSlices('pushNotification'),
  12: change('pushNotification', {serverSyncNeeded: true}),
  13: renameLiveNews,
  14: listByToken,
  // Existing users skip the onboarding but see the introductions of new features.
  15: state => ({...without('activeModule')(state), appNavigation: {onboardingFlowFinished: true}, discovery: {seen: []}}),
  16: change('userInfo', {externalWebContentMessaging: undefined, ExternalWebContentEnvironments: undefined}),
  17: change('settings', {readWhereLeftOff: true}),
  18: inOrder(
    change('devSettings', {
      remoteConfigEnvironment: DEFAULT,
      remoteConfigCacheTime: DEFAULT,
      remoteConfigFetchTime: DEFAULT,
    }),
    resetSlices('remoteConfig'),
  ),
  19: change('pushNotification', {subscribedAlwaysOnTopics: []}),
  20: change('userInfo', ({subscription, user}) => ({subscription: findProvider(subscription, user)})),
  21: change('settings', {landscapeDualPageMode: DEFAULT}),
  22: inOrder(
    change('devSettings', {externalWebContentModules: DEFAULT}),
    change('externalWebContent', {externalWebContentModules: DEFAULT}),
  ),
  23: change('remoteConfig', {version: DEFAULT}),
  24: change('settings', nearestFontSize),
  25: change('settings', {preferredReadingFormat: DEFAULT}),
  26: resetSlices('onDeviceWebapp'),
  27: change('appNavigation', {lastVisitedModule: undefined}),
  28: change('devSettings', {enableAdvertisement: DEFAULT}),
  29: change('pushNotification', {hasConfiguredPushTopics: true}),
}
