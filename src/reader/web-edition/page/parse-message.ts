import type {ExternalWebContentMessage} from '#/web-content/message.types'

/** What the templates of an edition's pages post. */
export interface TemplateMessage {
  messageName?: string
  data?: Record<string, unknown>
}

export type EditionPageMessage = ExternalWebContentMessage | TemplateMessage

/** Pages may encode what they post, once or twice. */
export function parseWebViewMessage(text: string): EditionPageMessage {
  try {
    return JSON.parse(text)
  } catch {
    return JSON.parse(decodeURIComponent(decodeURIComponent(text)))
  }
}

/** Ids come as numbers or as text. */
export const readId = (value: unknown) => parseInt(String(value), 10)

/** A text that may be percent-encoded, as one line. */
export function decodeAndSanitizeSharingField(value: unknown) {
  const text = String(value ?? '')

  const sanitize = (plain: string) => plain.replace(/[\u0000-\u001f]/g, '').trim()
  try {
    return sanitize(decodeURIComponent(text))
  } catch {
    return sanitize(text)
  }
}

/** Stands for "%" in the texts that pages post. */
export const PERCENTAGE_ID = '{{PERC_SIGN}}'
export const decodePercentageSign = (text: unknown) => String(text ?? '').replaceAll(PERCENTAGE_ID, '%')

/** Escapes what an address can't hold, and leaves what is escaped already. */
export const encodeAddress = (url: string) => encodeURI(url).replace(/%25(?=[\da-f]{2})/gi, '%')
