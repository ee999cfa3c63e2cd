import type {ErrorCode} from '#/backend/errors/catalogue'
import {isPublicCode} from '#/backend/errors/catalogue'
import {ErrorCodes} from '#/backend/errors/error-alerts'
import {isLateAnswer} from '#/backend/requests/transport-error'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'
import type {AlertButton} from '#/platform/alert.types'

/** A failure with a code of the catalogue. Making one always writes a line to the file log. */
export class TError extends Error {
  override readonly name = 'OrbelError'

  constructor(
    readonly code: ErrorCode,
    /** What this error wraps. */
    readonly error?: unknown,
    /** Shown in place of the translated message. */
    readonly customMessage?: string,
    /** Value of "{{errorCode}}" in the translated message. */
    readonly errorCode?: string,
    /** What the backend refused, for whoever handles the error. */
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

  /** Shows the alert of a public code, unless whoever it is for has left, and gives this error back to be thrown. */
  withAlert(buttons?: AlertButton[]) {
    if (isLateAnswer(this)) return this
    ErrorCodes.codeAlert(this.code, buttons, this.customMessage, this.errorCode)
    FileLog.error('Error popup shown', undefined, this)
    return this
  }

  withConsole() {
    return this
  }

  override toString() {
    const original = this.error === undefined || this.error === null ? '' : `[${stringifyError(this.error)}]`
    return `${ErrorCodes.getInternalMessage(this.code)} ${original}`
  }

  logToFile() {
    FileLog.error('TError', undefined, this)
  }
}

export const isTError = (value: unknown): value is TError => value instanceof TError

/** The error itself when it has a public code, else one of the fallback code around it. */
export const getPublicError = (error: unknown, fallback: ErrorCode): TError =>
  isTError(error) && isPublicCode(error.code) ? error : new TError(fallback, error)

/** The error as structured log entries carry it; the label names the step that handled it. */
export function errorToLoggingPayload(error: unknown, label: string) {
  const payload = {message: stringifyError(error), stackTrace: label}
  return isTError(error) ? {...payload, message: error.customMessage || payload.message, code: error.code} : payload
}
