import {ETokenSpecificErrorMsg} from '#/backend/login/token-enums'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {VERSION} from './create-messages'
import {unknownErrorResponse} from './responses'

const requiredFields = ['type', 'timestamp', 'id', 'version', 'payload']

/** Checks only that all fields exist, not their values. */
export const isValidExternalWebContentMessage = (value: unknown): value is ExternalWebContentMessage =>
  typeof value === 'object' && value !== null && requiredFields.every(field => Object.hasOwn(value, field))

/**
 * Checks the version, time and id of a request that accesses the shared storage. Returns the reason if the request is invalid,
 * otherwise undefined.
 */
function validatePayloadMetadata({version, timestamp, id}: Partial<Record<keyof ExternalWebContentMessage, unknown>>) {
  if (version !== VERSION) return 'invalid version number'
  if (typeof timestamp !== 'number' || !(timestamp >= 0)) return 'invalid or missing timestamp'
  if (typeof id !== 'string' || !id) return 'invalid message id'
}

/** Returns the error response for an invalid message, or undefined if the message is valid. */
export function validateSharedStorageMessage(message: ExternalWebContentMessage) {
  const reason = validatePayloadMetadata(message)
  return reason ? unknownErrorResponse(message.id, reason) : undefined
}

const tokenErrorMessages = new Map<string, string>([
  ['E24', ETokenSpecificErrorMsg.E24],
  ['E28', ETokenSpecificErrorMsg.E28],
])

export const getTokenLevelErrorMessage = (statusMessage?: string | null) =>
  tokenErrorMessages.get(statusMessage ?? '') ?? ETokenSpecificErrorMsg.UNKNOWN_ERROR
