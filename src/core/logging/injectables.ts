export interface LoggerInjectables {
  /** How many entries travel together. */
  batchSize: number
  /** Told when the active transport refuses entries. */
  backupLogger: {log: (message: string, error?: unknown) => void}
  isInternetAccessible: () => boolean
  /** The facts of the product and of the device, asked anew for every entry. */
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
