import {buildSettings} from '#/platform/build-settings'

import {injectables} from './injectables'
import type {LogRecord} from './log-entry'
import type {LoggerConfig, Transporter} from './logger-config'

type Transport = (record: LogRecord, config: LoggerConfig) => void

const STREAM_NAME = 'app-logs'

/** Entries received by the "testing" transport, oldest first. */
export const testingRecords: LogRecord[] = []

export const transports: Record<Transporter, Transport> = {
  disabled: () => undefined,
  console: ({namespace, severity, action, ...rest}) => console[severity](`[${namespace}] ${action}`, rest),
  testing: record => void testingRecords.push(record),
  httpPost: (record, {httpPost}) => httpPost && sendIfOnline(() => post(httpPost.host, record)),
  // The sandbox server shows these entries on its page.
  devHost: record => sendIfOnline(() => post(new URL('/sandbox/logs', buildSettings.API_ENDPOINT).href, record)),
  kinesis: (record, {kinesis}) =>
    kinesis?.credentials?.accessKeyId &&
    sendIfOnline(async () => {
      const {putLogRecord} = await import('#/platform/log-stream')
      const partitionKey = String(record.product.deviceUniqueId)
      await putLogRecord(kinesis, {streamName: STREAM_NAME, partitionKey, data: JSON.stringify(record)})
    }),
}

let hasLastRequestFailed = false

/** Drops entries while the device is offline. If several requests fail in a row, only the first failure is reported. */
async function sendIfOnline(send: () => Promise<void>) {
  if (!injectables.isInternetAccessible()) return
  try {
    await send()
    hasLastRequestFailed = false
  } catch (error) {
    if (!hasLastRequestFailed) injectables.backupLogger.log('Failed to send log entries to the log server', error)
    hasLastRequestFailed = true
  }
}

async function post(url: string, record: LogRecord) {
  const response = await fetch(url, {
    method: 'POST',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify(record),
  })
  if (!response.ok) throw new Error(`status ${response.status}`)
}
