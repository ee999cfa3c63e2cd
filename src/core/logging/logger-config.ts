import type {LogLevel} from './log-entry'

export type Transporter = 'disabled' | 'kinesis' | 'httpPost' | 'console' | 'testing' | 'devHost'

export interface LoggerConfig {
  version: string
  transporter: Transporter
  logLevels: {logLevel: LogLevel; namespace: string}[]
  kinesis?: {region: string; credentials: {accessKeyId: string; secretAccessKey: string}}
  httpPost?: {host: string}
}

export const LOG_VERSION = '1.0.0'

/** A developer's override stays active until it is revoked or the app is closed. */
const UNTIL_REVOKED = Number.POSITIVE_INFINITY

let config: LoggerConfig = {version: LOG_VERSION, transporter: 'disabled', logLevels: []}
let hasPriorityUntil: number | undefined
let levels = new Map<string, LogLevel>()
const levelOverrides = new Map<string, LogLevel>()

/** Activates `newConfig`, unless a developer has overridden the configuration. */
export async function updateLoggerConfig({newConfig}: {newConfig: LoggerConfig}) {
  if (hasPriorityUntil === undefined) activateConfig(newConfig)
}

export const getLoggerConfig = async () => ({config, hasPriorityUntil})

/** Revokes a developer's override, so that the next `updateLoggerConfig` takes effect. */
export async function disableLoggerConfigPriority() {
  hasPriorityUntil = undefined
}

/** Lets the developer settings override the transport and the level of a namespace. */
export const LoggerTestHelpers = {
  async setConfigOverride(newConfig: LoggerConfig) {
    activateConfig(newConfig)
    hasPriorityUntil = UNTIL_REVOKED
  },
  async setSeverityOverride(namespace: string, level: LogLevel) {
    levelOverrides.set(namespace, level)
  },
}

export const getActiveLoggerConfig = () => config

export const getLogLevel = (namespace: string): LogLevel => levelOverrides.get(namespace) ?? levels.get(namespace) ?? 'info'

/** `newConfig` may come from the remote configuration, so `logLevels` may be missing. */
function activateConfig(newConfig: LoggerConfig) {
  config = newConfig
  levels = new Map((newConfig.logLevels ?? []).map(({namespace, logLevel}) => [namespace, logLevel]))
}
