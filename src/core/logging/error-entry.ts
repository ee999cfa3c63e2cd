import {stringifyError} from '#/core/failures/stringify-error'

import type {ErrorBlock} from './log-entry'
import {maskSecrets} from './mask-secrets'

/** Returns a copy of external data with all secrets masked, so that it can be logged. */
export const sanitizeObject = (record: object) => maskSecrets(record) as Record<string, unknown>

/** Converts a caught value to the error part of a log entry. `extras` replace the values taken from the error. */
export function errorToLogEntry(error: unknown, extras: Pick<ErrorBlock, 'message' | 'debug' | 'stackTrace'> = {}): ErrorBlock {
  const {code, stack} = (typeof error === 'object' && error !== null ? error : {}) as {code?: unknown; stack?: unknown}
  const details = stringifyError(error)
  return {
    ...((typeof code === 'string' || typeof code === 'number') && {code}),
    message: details,
    ...(error instanceof Error && {type: error.name}),
    ...(typeof stack === 'string' && {stackTrace: stack}),
    ...extras,
    // Keeps the original message if `extras` replaces it.
    ...(extras.message !== undefined && {debug: {details, ...extras.debug}}),
  }
}
