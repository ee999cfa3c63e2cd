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
  httpPost: (record, {httpPost}) => httpPost && overNetwork(() => post(httpPost.host, record)),
  // The sandbox server shows these entries on its page.
  devHost: record => overNetwork(() => post(new URL('/sandbox/logs', buildSettings.API_ENDPOINT).href, record)),
  kinesis: (record, {kinesis}) =>
    kinesis?.credentials?.accessKeyId &&
    overNetwork(async () => {
      const {putLogRecord} = await import('#/platform/log-stream')
      const partitionKey = String(record.product.deviceUniqueId)
      await putLogRecord(kinesis, {streamName: STREAM_NAME, partitionKey, data: JSON.stringify(record)})
    }),
}

let isRefusing = false

/** Drops entries while the device is offline. If several requests fail in a row, only the first failure is reported. */
async function overNetwork(send: () => Promise<void>) {
  if (!injectables.isInternetAccessible()) return
  try {
    await send()
    isRefusing = false
  } catch (error) {
    if (!isRefusing) injectables.backupLogger.log('Failed to send log entries to the log server', error)
    isRefusing = true
  }
}

async function post(address: string, record: LogRecord) {
  const answer = await fetch(address, {
    method: 'POST',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify(record),
  })
  if (!answer.ok) throw new Error(`status ${answer.status}`)
}
