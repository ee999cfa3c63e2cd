import type {ExternalWebContentMessage} from '#/web-content/message.types'

/** A message that was sent by the template of an edition's page. */
export interface TemplateMessage {
  messageName?: string
  data?: Record<string, unknown>
}

export type EditionPageMessage = ExternalWebContentMessage | TemplateMessage

/** A message is plain JSON, or JSON that was URL-encoded once or twice. If it was encoded once, it must not contain "%". */
export function parseWebViewMessage(text: string): EditionPageMessage {
  try {
    return JSON.parse(text)
  } catch {
    return JSON.parse(decodeURIComponent(decodeURIComponent(text)))
  }
}

/** Pages send ids as numbers or as strings. */
export const readId = (value: unknown) => parseInt(String(value), 10)

/** Decodes a text that may be percent-encoded, and removes line breaks. */
export function decodeAndSanitizeSharingField(value: unknown) {
  const text = String(value ?? '')
  const sanitize = (plain: string) => plain.replace(/[\u0000-\u001f]/g, '').trim()
  try {
    return sanitize(decodeURIComponent(text))
  } catch {
    return sanitize(text)
  }
}

/** Pages send this placeholder instead of "%" in texts. */
export const PERCENTAGE_ID = '{{PERC_SIGN}}'
export const decodePercentageSign = (text: unknown) => String(text ?? '').replaceAll(PERCENTAGE_ID, '%')

/** Escapes characters that are invalid in a URL. Escape sequences that it already contains are kept. */
export const escapeUrl = (url: string) => encodeURI(url).replace(/%25(?=[\da-f]{2})/gi, '%')
