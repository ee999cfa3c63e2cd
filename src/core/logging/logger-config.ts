import type {LogLevel} from './log-entry'

export type Transporter = 'disabled' | 'kinesis' | 'httpPost' | 'console' | 'testing' | 'devHost'

export interface LoggerConfig {
  version: string
  transporter: Transporter
  logLevels: {logLevel: LogLevel; namespace: string}[]
  kinesis?: {region: string; credentials: {accessKeyId: string; secretAccessKey: string}}
  httpPost?: {host: string}
}

/** Version of the configuration format. */
export const LOG_VERSION = '1.0.0'

/** A developer's choice stays in force until it is taken back, at most until the application ends. */
const UNTIL_TAKEN_BACK = Number.POSITIVE_INFINITY

let config: LoggerConfig = {version: LOG_VERSION, transporter: 'disabled', logLevels: []}
let hasPriorityUntil: number | undefined
let levels = new Map<string, LogLevel>()
const levelOverrides = new Map<string, LogLevel>()

/** Makes `newConfig` the active one, unless a developer's choice has priority. */
export async function updateLoggerConfig({newConfig}: {newConfig: LoggerConfig}) {
  if (hasPriorityUntil === undefined) activate(newConfig)
}

export const getLoggerConfig = async () => ({config, hasPriorityUntil})

export async function disableLoggerConfigPriority() {
  hasPriorityUntil = undefined
}

/** The developer settings' way to choose the transport and the level of a namespace by hand. */
export const LoggerTestHelpers = {
  async setConfigOverride(chosen: LoggerConfig) {
    activate(chosen)
    hasPriorityUntil = UNTIL_TAKEN_BACK
  },
  async setSeverityOverride(namespace: string, level: LogLevel) {
    levelOverrides.set(namespace, level)
  },
}

export const activeLoggerConfig = () => config

export const levelOf = (namespace: string): LogLevel => levelOverrides.get(namespace) ?? levels.get(namespace) ?? 'info'

/** The record may come from outside, so a missing list of levels is an empty one. */
function activate(next: LoggerConfig) {
  config = next
  levels = new Map((next.logLevels ?? []).map(({namespace, logLevel}) => [namespace, logLevel]))
}
