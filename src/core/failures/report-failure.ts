import {FileLog} from '#/core/file-log/file-log'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

/** Reports an unexpected error that has no other handler, both to the daily log file for support and to the log server. */
export function reportFailure(message: string, error: unknown) {
  FileLog.error(message, undefined, error)
  AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message})})
}
