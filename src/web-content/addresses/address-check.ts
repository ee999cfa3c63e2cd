import {config} from '#/core/config/config'
import {selectAllowAllExternalUrls, type WithDevSettings} from '#/core/settings/developer-settings-selectors'
import {Store} from '#/core/store/store'

const matchesPattern = (url: string, pattern: string) =>
  new RegExp(pattern, config.linking.webviewUrlConfig?.regexOptions).test(url)

export function isUrlWhitelisted(url: string) {
  const pattern = config.linking.webviewUrlConfig?.includeRegex
  return !pattern || matchesPattern(url, pattern)
}

export function isUrlBlacklisted(url: string) {
  const pattern = config.linking.webviewUrlConfig?.excludeRegex
  return !!pattern && matchesPattern(url, pattern)
}

/** Whether the URL may load inside the app. A developer setting allows all URLs. */
export function validateUrl(url: string) {
  const state = Store.getState<WithDevSettings>()
  const areAllUrlsAllowed = !!state && selectAllowAllExternalUrls(state)
  return areAllUrlsAllowed || (isUrlWhitelisted(url) && !isUrlBlacklisted(url))
}

/**
 * Whether a link may open this URL in a web view of the app. Links from other apps can contain any URL, including `javascript:`
 * and `file:`.
 */
export const mayStartSession = (url: string) => /^https?:\/\//i.test(url) && validateUrl(url)
