import {REDIRECTIONS} from '#/backend/redirections'
import {config} from '#/core/config/config'
import {originOf} from '#/core/navigation/origin-of'

/**
 * Returns the URL if this settings page may display it. The check is necessary, because any web page can open a link to this
 * screen with a URL of its own.
 */
export function getWebPageAddress(kind: REDIRECTIONS, uri: unknown, feedbackForm: string) {
  if (kind === REDIRECTIONS.ADDITIONAL_SETTINGS) {
    const addresses = config.settings.additionalSettings.map(page => page.uri)
    return addresses.find(address => address === uri) ?? addresses[0]
  }
  if (kind !== REDIRECTIONS.FEEDBACK_FORM || typeof uri !== 'string') return undefined
  return /^https?:/.test(uri) && originOf(uri) === originOf(feedbackForm) ? uri : undefined
}
