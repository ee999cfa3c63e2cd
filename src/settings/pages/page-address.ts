import {REDIRECTIONS} from '#/backend/redirections'
import {config} from '#/core/config/config'

const originOf = (address: string) => (URL.canParse(address) ? new URL(address).origin : undefined)

/** The given address, where it is one that this pane shows: any page on the internet may send a link with another. */
export function getPageAddress(kind: REDIRECTIONS, uri: unknown, feedbackForm: string) {
  if (typeof uri !== 'string' || !uri) return undefined
  const isConfigured =
    kind === REDIRECTIONS.ADDITIONAL_SETTINGS
      ? config.settings.additionalSettings.some(page => page.uri === uri)
      : kind === REDIRECTIONS.FEEDBACK_FORM && /^https?:/.test(uri) && originOf(uri) === originOf(feedbackForm)
  return isConfigured ? uri : undefined
}
