import {FileLog} from '#/core/file-log/file-log'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

/** Logs an unexpected error, both in the daily log file for support and on the log server. */
export function reportFailure(message: string, error: unknown) {
  FileLog.error(message, undefined, error)
  AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message})})
}
