export interface LoggerInjectables {
  /** Number of entries that are sent together. */
  batchSize: number
  /** Receives the errors that occur while log entries are sent. */
  backupLogger: {log: (message: string, error?: unknown) => void}
  isInternetAccessible: () => boolean
  /** Returns data about the app. Called for each log entry. */
  getOrbelInfo: () => Record<string, unknown>
  getDeviceInfo: () => Record<string, unknown>
}

export let injectables: LoggerInjectables = {
  batchSize: 1,
  backupLogger: {log: () => undefined},
  isInternetAccessible: () => true,
  getOrbelInfo: () => ({}),
  getDeviceInfo: () => ({}),
}

export function updateLoggerInjectables(newInjectables: LoggerInjectables) {
  injectables = newInjectables
}
