import type {PublicErrorCode} from '#/backend/errors/catalogue'
import {isTError, showErrorAlert, TError} from '#/backend/errors/coded-error'

/** Alerts the user to a failed login or logout. `fallback` selects the message for errors without a code. */
export function showFailure(error: unknown, fallback: PublicErrorCode) {
  showErrorAlert(isTError(error) ? error : new TError(fallback, error))
}
