import {injectables} from './injectables'
import type {LogEntry, LogRecord, Severity} from './log-entry'
import {getActiveLoggerConfig} from './logger-config'
import {maskSecrets} from './mask-secrets'
import {transports} from './transports'

/** Passes an entry to the active transport. Secrets are masked here, for all transports. */
export function deliver(namespace: string, severity: Severity, entry: LogEntry) {
  const {getOrbelInfo: getProductInfo, getDeviceInfo, backupLogger} = injectables
  try {
    const record = maskSecrets({
      timestamp: new Date().toISOString(),
      namespace,
      severity,
      ...entry,
      product: getProductInfo(),
      device: getDeviceInfo(),
    }) as LogRecord
    const config = getActiveLoggerConfig()
    transports[config.transporter]?.(record, config)
  } catch (error) {
    backupLogger.log('Failed to write a log entry', error)
  }
}
