import type {ErrorCode} from '#/backend/errors/catalogue'
import {isPublicCode} from '#/backend/errors/catalogue'
import {ErrorCodes} from '#/backend/errors/error-alerts'
import {isStaleResponse} from '#/backend/requests/transport-error'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'
import type {AlertButton} from '#/platform/alert.types'

/** An error with a code from `code-table.ts`. The constructor writes it to the log file. */
export class TError extends Error {
  override readonly name = 'OrbelError'

  constructor(
    readonly code: ErrorCode,
    /** The original error. */
    readonly error?: unknown,
    /** Replaces the translated message. */
    readonly customMessage?: string,
    /** Value of "{{errorCode}}" in the translated message. */
    readonly errorCode?: string,
    /** The backend resource to which access was refused. */
    readonly resource?: unknown,
  ) {
    super((error instanceof Error && error.message) || code)
    this.logToFile()
  }

  getCode() {
    return this.code
  }

  getCustomMessage() {
    return this.customMessage
  }

  getOriginalError() {
    return this.error
  }

  getResource() {
    return this.resource
  }

  /**
   * Shows an alert, unless the code is only meant for logs or the error comes from an outdated request. Returns the error, so
   * that it can be thrown.
   */
  withAlert(buttons?: AlertButton[]) {
    if (isStaleResponse(this)) return this
    ErrorCodes.codeAlert(this.code, buttons, this.customMessage, this.errorCode)
    FileLog.error('Error popup shown', undefined, this)
    return this
  }

  withConsole() {
    return this
  }

  override toString() {
    const originalError = this.error === undefined || this.error === null ? '' : `[${stringifyError(this.error)}]`
    return `${ErrorCodes.getInternalMessage(this.code)} ${originalError}`
  }

  logToFile() {
    FileLog.error('TError', undefined, this)
  }
}

export const isTError = (value: unknown): value is TError => value instanceof TError

export const showErrorAlert = (error: TError, buttons?: AlertButton[]) => void error.withAlert(buttons)

/** Returns the error if its message can be shown to the user. Otherwise wraps it in a new error with the fallback code. */
export const getPublicError = (error: unknown, fallback: ErrorCode): TError =>
  isTError(error) && isPublicCode(error.code) ? error : new TError(fallback, error)

/** Converts an error for structured logs. `label` names the function that caught it. */
export function errorToLoggingPayload(error: unknown, label: string) {
  const payload = {message: stringifyError(error), stackTrace: label}
  return isTError(error) ? {...payload, message: error.customMessage || payload.message, code: error.code} : payload
}
