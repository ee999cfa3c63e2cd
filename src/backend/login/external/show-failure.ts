import type {PublicErrorCode} from '#/backend/errors/catalogue'
import {isTError, TError} from '#/backend/errors/coded-error'

/** Tells the reader why a journey ended; codes for developers only reach the logs. */
export function showFailure(error: unknown, fallback: PublicErrorCode) {
  const shown = isTError(error) ? error : new TError(fallback, error)
  shown.withAlert()
}
