import {deliver} from './deliver'
import type {LogEntry, LogLevel, Severity} from './log-entry'
import {activeLoggerConfig, levelOf} from './logger-config'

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
  const known = loggers.get(namespace)
  if (known) return known
  const at = (severity: Severity) => (entry: LogEntry | string) => write(namespace, severity, entry)
  const logger = {
    namespace,
    debug: at('debug'),
    info: at('info'),
    warn: at('warn'),
    error: at('error'),
    getSeverity: async () => levelOf(namespace),
  }
  loggers.set(namespace, logger)
  return logger
}

function write(namespace: string, severity: Severity, entry: LogEntry | string) {
  if (activeLoggerConfig().transporter === 'disabled') return
  if (severity === 'debug' && levelOf(namespace) !== 'debug') return
  deliver(namespace, severity, typeof entry === 'string' ? {action: entry} : entry)
}
