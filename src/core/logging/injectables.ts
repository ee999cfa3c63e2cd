export interface LoggerInjectables {
  /** Number of entries that are sent together. */
  batchSize: number
  /** Receives errors of the active transport. */
  backupLogger: {log: (message: string, error?: unknown) => void}
  isInternetAccessible: () => boolean
  /** Called for each entry. */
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

export function updateLoggerInjectables(next: LoggerInjectables) {
  injectables = next
}
