import type {PublicErrorCode} from '#/backend/errors/catalogue'
import {isTError, TError} from '#/backend/errors/coded-error'

/** Alerts the user to a failed login or logout. Internal errors are replaced by a general message. */
export function showFailure(error: unknown, fallback: PublicErrorCode) {
  const shown = isTError(error) ? error : new TError(fallback, error)
  shown.withAlert()
}
