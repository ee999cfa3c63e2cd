/*
 * Wraps the failure of a list request in one error type with a code, a severity and a type. The
 * constructor lets `getErrorDetails` classify the given value and then copies the result into
 * read-only fields. `creHandle` builds the error and has `handle` log it, while `isOrbelError`
 * lets callers avoid wrapping an error twice.
 */
import {TransportError} from '#/backend/requests/transport-error'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'

export enum OrbelErrorType {
  HTTP_CLIENT = 'httpClient',
  ORDINARY = 'ordinary',
}

interface ErrorDetails {
  code: number
  severity: number
  type: OrbelErrorType
  originalError: unknown
}

const DETAIL_FIELDS = ['code', 'message', 'severity', 'source', 'type']

/**
 * Accepts errors, and descriptions of errors: objects with all `DETAIL_FIELDS`, but without `originalError`. Throws if `value` is
 * anything else.
 */
function getErrorDetails(value: unknown): ErrorDetails {
  const ordinaryDetails = {code: 0, severity: 0, type: OrbelErrorType.ORDINARY, originalError: value}
  if (value instanceof TransportError) return {...ordinaryDetails, type: OrbelErrorType.HTTP_CLIENT}
  // An already wrapped error is unwrapped, so `originalError` stays the first cause instead of
  // becoming another wrapper. The check by name and message below would reset its code and
  // severity to 0.
  if (value instanceof OrbelError) {
    const {code, severity, type, originalError} = value
    return {code, severity, type, originalError}
  }
  if (typeof value === 'object' && value !== null) {
    const {code, severity, type, name, message} = value as ErrorDetails & Error
    const isDescription = DETAIL_FIELDS.every(field => Object.hasOwn(value, field)) && !Object.hasOwn(value, 'originalError')
    if (isDescription) return {code, severity, type, originalError: value}
    // Any object with a non-empty name and message passes here, so it needn't be an instance of
    // `Error`. It gets code 0 and severity 0.
    if (name && message) return ordinaryDetails
  }
  throw new Error('Unable to construct a OrbelError')
}

/** The error of a failed list request, as stored in the state. */
export class OrbelError extends Error {
  override readonly name = 'OrbelError'
  readonly code: number
  readonly severity: number
  readonly type: OrbelErrorType
  readonly originalError: unknown

  constructor(
    value: unknown,
    readonly source = 'unknown',
  ) {
    // Classifying comes before `super`, so null or a plain string is rejected by `getErrorDetails`
    // before `message` is read.
    const {code, severity, type, originalError} = getErrorDetails(value)
    super((value as Error).message)
    this.code = code
    this.severity = severity
    this.type = type
    this.originalError = originalError
  }

  /** Creates the error and writes it to the file log. */
  static creHandle(value: unknown, source?: string) {
    return new OrbelError(value, source).handle()
  }

  getType() {
    return this.type
  }

  getCode() {
    return this.code
  }

  getSeverity() {
    return this.severity
  }

  getOriginalError() {
    return this.originalError
  }

  getInternalMessage() {
    return this.source
  }

  getUserMessage() {
    return 'userMessage'
  }

  handle() {
    FileLog.error('OrbelError', {error: stringifyError(this.originalError)})
    return this
  }
}

export const isOrbelError = (value: unknown): value is OrbelError => value instanceof OrbelError
