import {format} from 'date-fns/format'

import {getConnectionType} from '#/core/device/connection-info'
import {stringifyError} from '#/core/failures/stringify-error'
import {maskSecrets, withoutQueries} from '#/core/logging/mask-secrets'
import {AppLogger} from '#/core/logging/typed-loggers'
import {files} from '#/platform/files'

import {appendLine} from './line-writer'
import {deleteExpiredLogs, inLogFolder, LOG_FOLDER, logFileName, removeOldLogFile} from './log-folder'

type Data = Record<string, unknown>
type Level = 'LOG' | 'INFO' | 'WARNING' | 'ERROR'

/** The daily log file for support. The logging methods don't block and never throw. */
export const FileLog = {
  log: (message: string, data?: Data) => void write('LOG', message, data),
  info: (message: string) => void write('INFO', message),
  warning: (message: string, data?: Data, error?: unknown) => void write('WARNING', message, data, stringifyError(error)),
  error: (message: string, data?: Data, error?: unknown) => void write('ERROR', message, data, stringifyError(error)),

  /** Replaces the content of today's file with a single line. */
  async cleanLogFile() {
    const now = new Date()
    await files.makeFolder(LOG_FOLDER)
    await files.writeText(inLogFolder(logFileName(now)), lineOf('INFO', now, 'Clean', '', ''))
  },

  removeOldLogFile,

  /** Opens an e-mail to support with the log files. */
  sendDebugEmail: async () => (await import('./debug-mail')).sendDebugEmail(),

  /** Deletes log files older than five days. Runs in the background. */
  removeOldLogs() {
    const start = Date.now()
    deleteExpiredLogs().then(
      count => count > 0 && FileLog.info(`Clean up: old log files time ${Date.now() - start}ms`),
      error => logOwnFailure('Failed to remove old logs', error),
    )
  },
}

async function write(level: Level, message: string, data?: Data, details = '') {
  try {
    const now = new Date()
    const facts = JSON.stringify({...(maskSecrets(data) as Data), connectivityStatus: getConnectionType()})
    await appendLine(logFileName(now), lineOf(level, now, withoutQueries(message), facts, withoutQueries(details)))
  } catch (error) {
    logOwnFailure('Failed to write log to file', error)
  }
}

/** The support team's tools parse these five fields. Semicolons inside a field aren't escaped. */
const lineOf = (level: Level, time: Date, message: string, data: string, details: string) =>
  `${level};${format(time, 'dd/MM/y HH:mm:ss:SSSS XXXXX')};${message};${data};${details}\n`

const logOwnFailure = (message: string, error: unknown) =>
  AppLogger.error({action: 'UNEXPECTED_ERROR', error: {message, debug: {details: stringifyError(error)}}})
