import {files} from '#/platform/files'

export const LOG_FOLDER = `${files.documentsFolder}logsv4`

/** Earlier app versions wrote all logs to this single file. */
const OLD_LOG_FILE = `${files.documentsFolder}log.csv`

const DAYS_KEPT = 5

/** Name of the log file for a local date. Month and day aren't padded. */
export const logFileName = (day: Date) => `log-${day.getFullYear()}-${day.getMonth() + 1}-${day.getDate()}.csv`

export const inLogFolder = (name: string) => `${LOG_FOLDER}/${name}`

/** Resolves with the paths of all entries, and with their names in the same order. */
export async function listLogFolder(): Promise<[string[], string[]]> {
  await files.makeFolder(LOG_FOLDER)
  const names = await files.list(LOG_FOLDER)
  return [names.map(inLogFolder), names]
}

export const oldLogFileExists = async () => (await files.getInfo(OLD_LOG_FILE)).exists

export const removeOldLogFile = () => files.deletePath(OLD_LOG_FILE)

/**
 * Deletes everything in the log folder except the files of today and the previous four days. Resolves with the number of deleted
 * entries.
 */
export async function deleteExpiredLogs() {
  const [, names] = await listLogFolder()
  const kept = lastDays().map(logFileName)
  const expired = names.filter(name => !kept.includes(name))
  await Promise.allSettled(expired.map(name => files.deletePath(inLogFolder(name))))
  return expired.length
}

function lastDays() {
  const today = new Date()
  return Array.from({length: DAYS_KEPT}, (_, age) => new Date(today.getFullYear(), today.getMonth(), today.getDate() - age))
}
