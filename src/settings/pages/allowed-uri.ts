import {REDIRECTIONS} from '#/backend/redirections'
import {config} from '#/core/config/config'
import {originOf} from '#/core/navigation/origin-of'

/**
 * Returns the URL if this settings page may display it. The check is necessary, because any web page can open a link to this
 * screen with a URL of its own.
 */
export function getAllowedUri(pageType: REDIRECTIONS, uri: unknown, feedbackFormUrl: string) {
  if (pageType === REDIRECTIONS.ADDITIONAL_SETTINGS) {
    const allowedUris = config.settings.additionalSettings.map(page => page.uri)
    return allowedUris.find(allowedUri => allowedUri === uri) ?? allowedUris[0]
  }
  if (pageType !== REDIRECTIONS.FEEDBACK_FORM || typeof uri !== 'string') return undefined
  const isAllowed = /^https?:/.test(uri) && originOf(uri) === originOf(feedbackFormUrl)
  return isAllowed ? uri : undefined
}
