import {recordedCalls} from './recorded-calls'
import {raiseUncaughtError} from './uncaught-errors'

type CrashReporting = {
  setUserId: (id: string) => void
  setAttributes: (attributes: Record<string, string>) => void
  /** A line that goes with the next report. */
  log: (line: string) => void
  recordError: (error: unknown) => void
  /** Ends the application, as far as the system lets it. */
  crash: () => void
  setCollectionEnabled: (enabled: boolean) => void
  isCollectionEnabled: () => boolean
}

const SERVICE = 'crash reporting'
let isEnabled = false
let lines: string[] = []

const record = (operation: string, ...values: unknown[]) => recordedCalls.add(SERVICE, operation, ...values)

const report = (operation: string, error?: unknown) => {
  if (isEnabled) record(operation, error, lines)
  lines = []
}

/** Stand-in: a report holds the error and the lines written before it, and none is made while collection is off. */
export const crashReporting: CrashReporting = {
  setUserId: id => record('setUserId', id),
  setAttributes: attributes => record('setAttributes', attributes),
  log: line => void (lines = [...lines, line].slice(-64)),
  recordError: error => report('recordError', error),
  crash: () => {
    report('crash')
    raiseUncaughtError(new Error('The crash test'))
  },
  setCollectionEnabled: enabled => {
    isEnabled = enabled
    record('setCollectionEnabled', enabled)
  },
  isCollectionEnabled: () => isEnabled,
}
