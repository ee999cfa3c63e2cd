import {hmac} from '@noble/hashes/hmac.js'
import {sha256} from '@noble/hashes/sha2.js'
import {bytesToHex, utf8ToBytes} from '@noble/hashes/utils.js'

import {appState} from './app-state'
import {bytesToBase64} from './base64'

type LogStreamTarget = {
  region: string
  credentials: {accessKeyId: string; secretAccessKey: string}
  /** URL of a server that is used instead of the vendor's. */
  endpoint?: string
}

type LogStreamRecord = {streamName: string; partitionKey: string; data: string}

const ALGORITHM = 'AWS4-HMAC-SHA256'

const hashText = (text: string) => bytesToHex(sha256(utf8ToBytes(text)))

const sign = (key: Uint8Array, text: string) => hmac(sha256, key, utf8ToBytes(text))

const deriveSigningKey = (secret: string, ...scope: string[]) =>
  scope.reduce((key, part) => sign(key, part), utf8ToBytes(`AWS4${secret}`))

/** Signs a POST request with AWS Signature Version 4, whose documentation explains each step. Returns the headers to send. */
export const signRequest = (
  url: URL,
  headers: Record<string, string>,
  body: string,
  {region, credentials}: LogStreamTarget,
  now: Date,
  service = 'kinesis',
) => {
  const timestamp = now.toISOString().replace(/[-:]|\.\d{3}/g, '')
  const date = timestamp.slice(0, 8)
  const signedHeaders: Record<string, string> = {...headers, host: url.host, 'x-amz-date': timestamp}
  const headerNames = Object.keys(signedHeaders).sort()
  const headerLines = headerNames.map(name => `${name}:${signedHeaders[name]}`)
  const queryString = ''
  const requestLines = ['POST', url.pathname, queryString, ...headerLines, '', headerNames.join(';'), hashText(body)]
  const canonicalRequest = requestLines.join('\n')
  const scopeParts = [date, region, service, 'aws4_request']
  const credentialScope = scopeParts.join('/')
  const stringToSign = [ALGORITHM, timestamp, credentialScope, hashText(canonicalRequest)].join('\n')
  const signingKey = deriveSigningKey(credentials.secretAccessKey, ...scopeParts)
  const signature = bytesToHex(sign(signingKey, stringToSign))
  const authorization = `${ALGORITHM} Credential=${credentials.accessKeyId}/${credentialScope}, SignedHeaders=${headerNames.join(';')}, Signature=${signature}`
  return {...headers, 'x-amz-date': timestamp, authorization}
}

export const putLogRecord = async (target: LogStreamTarget, record: LogStreamRecord): Promise<void> => {
  const url = new URL(target.endpoint ?? `https://kinesis.${target.region}.amazonaws.com/`)
  const body = JSON.stringify({
    StreamName: record.streamName,
    PartitionKey: record.partitionKey,
    Data: bytesToBase64(utf8ToBytes(record.data)),
  })
  const headers = {'content-type': 'application/x-amz-json-1.1', 'x-amz-target': 'Kinesis_20131202.PutRecord'}
  const signedHeaders = signRequest(url, headers, body, target, new Date())
  // With `keepalive`, browsers don't cancel the request when the user closes the tab. They only allow 64 KB of such requests at a
  // time, so it isn't used in the foreground.
  const keepalive = appState.getCurrent() === 'background'
  const response = await fetch(url.href, {method: 'POST', headers: signedHeaders, body, keepalive})
  if (!response.ok) throw new Error(`Log stream request failed with status ${response.status}`)
}
