import {files} from '#/platform/files'

export const LOG_FOLDER = `${files.documentsFolder}logsv4`

/** Earlier app versions wrote all logs to this single file. */
const OLD_LOG_FILE = `${files.documentsFolder}log.csv`

const DAYS_KEPT = 5

/** Name of the log file for a local date. Month and day aren't padded. */
export const getLogFileName = (day: Date) => `log-${day.getFullYear()}-${day.getMonth() + 1}-${day.getDate()}.csv`

export const getLogFilePath = (name: string) => `${LOG_FOLDER}/${name}`

export async function getLogFileNames() {
  await files.makeFolder(LOG_FOLDER)
  return files.list(LOG_FOLDER)
}

/** Resolves with the paths of all entries, and with their names in the same order. */
export async function listLogFolder(): Promise<[string[], string[]]> {
  const names = await getLogFileNames()
  return [names.map(getLogFilePath), names]
}

export const oldLogFileExists = async () => (await files.getInfo(OLD_LOG_FILE)).exists

export const removeOldLogFile = () => files.deletePath(OLD_LOG_FILE)

/**
 * Deletes everything in the log folder except the files of today and the previous four days. Resolves with the number of deleted
 * entries.
 */
export async function deleteExpiredLogs() {
  const names = await getLogFileNames()
  const recentNames = getRecentDays().map(getLogFileName)
  const expiredNames = names.filter(name => !recentNames.includes(name))
  await Promise.allSettled(expiredNames.map(name => files.deletePath(getLogFilePath(name))))
  return expiredNames.length
}

function getRecentDays() {
  const today = new Date()
  return Array.from({length: DAYS_KEPT}, (_, age) => new Date(today.getFullYear(), today.getMonth(), today.getDate() - age))
}
