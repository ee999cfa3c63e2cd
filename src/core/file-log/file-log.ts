import {format} from 'date-fns/format'

import {getConnectionType} from '#/core/device/connection-info'
import {stringifyError} from '#/core/failures/stringify-error'
import {maskSecrets, removeQueries} from '#/core/logging/mask-secrets'
import {AppLogger} from '#/core/logging/typed-loggers'
import {files} from '#/platform/files'

import {appendLine} from './line-writer'
import {deleteExpiredLogs, getLogFilePath, LOG_FOLDER, getLogFileName, removeOldLogFile} from './log-folder'

type Data = Record<string, unknown>
type Level = 'LOG' | 'INFO' | 'WARNING' | 'ERROR'

/** The daily log file for support. The logging methods don't block and never throw. */
export const FileLog = {
  log: (message: string, data?: Data) => void writeLine('LOG', message, data),
  info: (message: string) => void writeLine('INFO', message),
  warning: (message: string, data?: Data, error?: unknown) => void writeLine('WARNING', message, data, stringifyError(error)),
  error: (message: string, data?: Data, error?: unknown) => void writeLine('ERROR', message, data, stringifyError(error)),

  /** Replaces the content of today's file with a single line. */
  async cleanLogFile() {
    const time = new Date()
    await files.makeFolder(LOG_FOLDER)
    await files.writeText(getLogFilePath(getLogFileName(time)), formatLine('INFO', time, 'Clean', '', ''))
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

async function writeLine(level: Level, message: string, data?: Data, details = '') {
  try {
    const time = new Date()
    const loggedData = JSON.stringify({...(maskSecrets(data) as Data), connectivityStatus: getConnectionType()})
    await appendLine(getLogFileName(time), formatLine(level, time, removeQueries(message), loggedData, removeQueries(details)))
  } catch (error) {
    logOwnFailure('Failed to write log to file', error)
  }
}

/** The support team's tools parse these five fields. Semicolons inside a field aren't escaped. */
const formatLine = (level: Level, time: Date, message: string, data: string, details: string) =>
  `${level};${format(time, 'dd/MM/y HH:mm:ss:SSSS XXXXX')};${message};${data};${details}\n`

const logOwnFailure = (message: string, error: unknown) =>
  AppLogger.error({action: 'UNEXPECTED_ERROR', error: {message, debug: {details: stringifyError(error)}}})
