import {recordedCalls} from './recorded-calls'
import {raiseUncaughtError} from './uncaught-errors'

type CrashReporting = {
  setUserId: (id: string) => void
  setAttributes: (attributes: Record<string, string>) => void
  /** Adds a line to the log that the next crash report contains. */
  log: (line: string) => void
  recordError: (error: unknown) => void
  /** Crashes the app to test the reports. In a browser, this only throws an error. */
  crash: () => void
  setCollectionEnabled: (enabled: boolean) => void
  isCollectionEnabled: () => boolean
}

const SERVICE = 'crash reporting'
const MAX_LOG_LINES = 64
let isEnabled = false
let logLines: string[] = []

const record = (operation: string, ...values: unknown[]) => recordedCalls.add(SERVICE, operation, ...values)

const recordReport = (operation: string, error?: unknown) => {
  if (isEnabled) record(operation, error, logLines)
  logLines = []
}

/** Mock. A report contains the error and the log lines before it. Nothing is reported while collection is disabled. */
export const crashReporting: CrashReporting = {
  setUserId: id => record('setUserId', id),
  setAttributes: attributes => record('setAttributes', attributes),
  log: line => void (logLines = [...logLines, line].slice(-MAX_LOG_LINES)),
  recordError: error => recordReport('recordError', error),
  crash: () => {
    recordReport('crash')
    raiseUncaughtError(new Error('Test crash'))
  },
  setCollectionEnabled: enabled => {
    isEnabled = enabled
    record('setCollectionEnabled', enabled)
  },
  isCollectionEnabled: () => isEnabled,
}
