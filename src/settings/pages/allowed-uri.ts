import {REDIRECTIONS} from '#/backend/redirections'
import {config} from '#/core/config/config'
import {originOf} from '#/core/navigation/origin-of'

/**
 * Returns the URL if this settings page may display it. The check is necessary, because any web page can open a link to this
 * screen with a URL of its own.
 */
export function getAllowedUri(page: REDIRECTIONS, uri: unknown, feedbackFormUrl: string) {
  if (page === REDIRECTIONS.ADDITIONAL_SETTINGS) {
    const allowedUris = config.settings.additionalSettings.map(page => page.uri)
    return allowedUris.find(allowedUri => allowedUri === uri) ?? allowedUris[0]
  }
  if (page !== REDIRECTIONS.FEEDBACK_FORM || typeof uri !== 'string') return undefined
  return /^https?:/.test(uri) && originOf(uri) === originOf(feedbackFormUrl) ? uri : undefined
}
