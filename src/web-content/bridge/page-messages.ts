import type {ExternalWebContentMessage} from '#/web-content/message.types'

const SHARING_REQUEST_TYPE = 'DISPLAY_SHARING_DIALOG'

const parseType = (text: string): string => JSON.parse(text).type

/** Tries the URI-decoded text too, because share requests are encoded. */
function extractMessageType(text: string) {
  try {
    return parseType(text)
  } catch {
    try {
      return parseType(decodeURIComponent(text))
    } catch {
      throw new Error('Could not extract type from message.')
    }
  }
}

/** Parses a message from a page. Only messages that open the share dialog are URI-encoded. */
export function readMessage(text: string): unknown {
  const isEncoded = extractMessageType(text) === SHARING_REQUEST_TYPE
  return JSON.parse(isEncoded ? decodeURIComponent(text) : text)
}

/** Describes a message for the log, without its values, which may be personal data. */
export function describeMessage(message: unknown) {
  if (typeof message !== 'object' || message === null) return {kind: typeof message}
  const {id, type, payload} = message as Partial<ExternalWebContentMessage>
  const payloadKeys = typeof payload === 'object' && payload !== null ? Object.keys(payload) : []
  return {id, type, payloadKeys}
}
