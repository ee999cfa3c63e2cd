import {ETokenSpecificErrorMsg} from '#/backend/login/token-words'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {unknownErrorResponse} from './answers'
import {VERSION} from './envelopes'

const fields = ['type', 'timestamp', 'id', 'version', 'payload']

/** What every message of a page must have, whatever the values. */
export const isValidExternalWebContentMessage = (value: unknown): value is ExternalWebContentMessage =>
  typeof value === 'object' && value !== null && fields.every(field => Object.hasOwn(value, field))

/** The stricter check of requests that store something. Gives the first reason to refuse. */
function validatePayloadMetadata({version, timestamp, id}: Partial<Record<keyof ExternalWebContentMessage, unknown>>) {
  if (version !== VERSION) return 'invalid version number'
  if (typeof timestamp !== 'number' || !(timestamp >= 0)) return 'invalid or missing timestamp'
  if (typeof id !== 'string' || !id) return 'invalid message id'
}

/** The refusal as an answer, where there is one. */
export function validateSharedStorageMessage(message: ExternalWebContentMessage) {
  const reason = validatePayloadMetadata(message)
  return reason ? unknownErrorResponse(message.id, reason) : undefined
}

const tokenErrors = new Map<string, string>([
  ['E24', ETokenSpecificErrorMsg.E24],
  ['E28', ETokenSpecificErrorMsg.E28],
])

export const getTokenLevelErrorMessage = (statusMessage?: string | null) =>
  tokenErrors.get(statusMessage ?? '') ?? ETokenSpecificErrorMsg.UNKNOWN_ERROR
