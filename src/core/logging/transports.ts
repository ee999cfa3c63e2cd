import {injectables} from './injectables'
import type {LogRecord} from './log-entry'
import type {LoggerConfig, Transporter} from './logger-config'

type Transport = (record: LogRecord, config: LoggerConfig) => void

/** What the "testing" transport was given, oldest first. */
export const testingRecords: LogRecord[] = []

const consoleMethods = {debug: 'debug', info: 'info', warn: 'warn', error: 'error'} as const

export const transports: Record<Transporter, Transport> = {
  disabled: () => undefined,
  console: ({namespace, severity, action, ...rest}) => console[consoleMethods[severity]](`[${namespace}] ${action}`, rest),
  testing: record => void testingRecords.push(record),
  httpPost: (record, config) => void post(config.httpPost?.host, record),
  devHost: () => undefined,
  kinesis: () => undefined,
}

async function post(address: string | undefined, record: LogRecord) {
  if (!address) return
  try {
    const answer = await fetch(address, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify(record),
    })
    if (!answer.ok) throw new Error(`status ${answer.status}`)
  } catch (error) {
    injectables.backupLogger.log('The log server refused an entry', error)
  }
}
