import {utf8ToBytes} from '@noble/hashes/utils.js'

import {bytesToBase64} from './base64'
import {signRequest} from './log-stream'

type DataStream = {
  /** Ends with "/". */
  endpoint: string
  region: string
  name: string
  credentials: {accessKeyId: string; secretAccessKey: string; sessionToken: string | null}
}

type PutRecordsResponse = {FailedRecordCount?: number; Records?: {ErrorCode?: string | null}[]}

/** Sends records to a data stream. Returns for each record whether the stream has accepted it. Throws if there is no response. */
export async function putDataRecords(stream: DataStream, records: {data: string; partitionKey: string}[]): Promise<boolean[]> {
  const {endpoint, region, name, credentials} = stream
  const url = new URL(endpoint)
  const body = JSON.stringify({
    Records: records.map(({data, partitionKey}) => ({Data: bytesToBase64(utf8ToBytes(data)), PartitionKey: partitionKey})),
    StreamName: name,
  })
  const headers = {
    'content-type': 'application/x-amz-json-1.1',
    'x-amz-target': 'Kinesis_20131202.PutRecords',
    ...(credentials.sessionToken && {'x-amz-security-token': credentials.sessionToken}),
  }
  const signedHeaders = signRequest(url, headers, body, {region, credentials}, new Date())
  const response = await fetch(url.href, {method: 'POST', headers: signedHeaders, body, redirect: 'error'})
  if (!response.ok) return records.map(() => false)
  const result = (await response.json()) as PutRecordsResponse
  if (!result.FailedRecordCount) return records.map(() => true)
  return records.map((_, index) => !result.Records?.[index]?.ErrorCode)
}
