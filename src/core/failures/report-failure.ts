import {FileLog} from '#/core/file-log/file-log'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

/** An unexpected failure that nobody else handles: support finds it in the daily log, operations in theirs. */
export function reportFailure(message: string, error: unknown) {
  FileLog.error(message, undefined, error)
  AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message})})
}
