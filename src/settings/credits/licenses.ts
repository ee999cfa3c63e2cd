/*
 * Builds the credits entries: the URL table becomes one entry per library, with names and license
 * names looked up as translations, and the entries from the app configuration follow.
 */
import {config} from '#/core/config/config'
import type {License} from '#/core/config/groups/start-up'
import {t} from '#/i18n/translate'
import {experiencePlatform} from '#/platform/experience-platform'

/**
 * Each key is also part of two translation keys: `expo` reads `settings.credits.content.exponame`
 * and `settings.credits.content.expolicense`, so a new library needs both texts.
 */
const libraryUrls: Record<string, string> = {
  reactnative: 'https://reactnative.dev/',
  reactnativecommunity: 'https://github.com/react-native-community',
  reactredux: 'https://react-redux.js.org/',
  tanstackquery: 'https://tanstack.com/query/',
  firebase: 'https://firebase.google.com/',
  expo: 'https://expo.dev/',
}
const adobeUrl = 'https://github.com/adobe/aepsdk-react-native'

/** Returns the licenses of the libraries in the app, followed by the configured licenses. */
export function getLicenses(): License[] {
  const urls = experiencePlatform.isAvailable ? {...libraryUrls, adobe: adobeUrl} : libraryUrls
  const libraryLicenses = Object.entries(urls).map(([key, url]) => ({
    key,
    url,
    name: t(`settings.credits.content.${key}name`),
    licenseName: t(`settings.credits.content.${key}license`),
    type: 'sdk' as const,
  }))
  return [...libraryLicenses, ...config.licenses]
}
