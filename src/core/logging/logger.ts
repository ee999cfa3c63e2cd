import {deliver} from './deliver'
import type {LogEntry, LogLevel, Severity} from './log-entry'
import {getActiveLoggerConfig, getLogLevel} from './logger-config'

type Write<Action extends string> = (entry: (LogEntry & {action: Action}) | Action) => void

export interface NamespacedLogger<Action extends string = string> {
  readonly namespace: string
  debug: Write<Action>
  info: Write<Action>
  warn: Write<Action>
  error: Write<Action>
  /** Resolves with the current log level of the namespace. */
  getSeverity: () => Promise<LogLevel>
}

const loggers = new Map<string, NamespacedLogger>()

/** Returns the logger of a namespace. Its methods don't block and never throw. */
export function getLogger(namespace: string): NamespacedLogger {
  const existingLogger = loggers.get(namespace)
  if (existingLogger) return existingLogger
  const createWriter = (severity: Severity) => (entry: LogEntry | string) => writeEntry(namespace, severity, entry)
  const logger = {
    namespace,
    debug: createWriter('debug'),
    info: createWriter('info'),
    warn: createWriter('warn'),
    error: createWriter('error'),
    getSeverity: async () => getLogLevel(namespace),
  }
  loggers.set(namespace, logger)
  return logger
}

function writeEntry(namespace: string, severity: Severity, entry: LogEntry | string) {
  if (getActiveLoggerConfig().transporter === 'disabled') return
  if (severity === 'debug' && getLogLevel(namespace) !== 'debug') return
  deliver(namespace, severity, typeof entry === 'string' ? {action: entry} : entry)
}
