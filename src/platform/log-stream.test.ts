import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'

import {expect, test, vi} from 'vitest'

import {setAppState} from './app-state.node'
import {putLogRecord, signRequest} from './log-stream'

const credentials = {accessKeyId: 'AKIDEXAMPLE', secretAccessKey: 'wJalrXUtnFEMI/K7MDENG+bPxRfiCYEXAMPLEKEY'}

test('the signature of a log request matches the vendor’s example', () => {
  const now = new Date('2015-08-30T12:36:00Z')
  const url = new URL('https://example.amazonaws.com/')
  const {authorization} = signRequest(url, {}, '', {region: 'us-east-1', credentials}, now, 'service')
  expect(authorization).toBe(
    'AWS4-HMAC-SHA256 Credential=AKIDEXAMPLE/20150830/us-east-1/service/aws4_request, SignedHeaders=host;x-amz-date, ' +
      'Signature=5da7c1a2acd57cee7505fc6676e4e544621c30862966e37dddb68e92efbe5d6b',
  )
})

test('sends the data of a log record in Base64', async () => {
  const bodies: string[] = []
  const server = createServer(async (request, response) => {
    bodies.push(Buffer.concat(await request.toArray()).toString())
    response.writeHead(bodies.length === 1 ? 200 : 403).end()
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  const target = {region: 'eu-west-1', credentials, endpoint: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`}
  const record = {streamName: 'logs', partitionKey: 'device', data: 'é'}
  await putLogRecord(target, record)
  await expect(putLogRecord(target, record)).rejects.toThrow('403')
  server.close()
  expect(JSON.parse(bodies[0]!)).toEqual({StreamName: 'logs', PartitionKey: 'device', Data: 'w6k='})
})

test('browsers send a log record even if the user closes the tab', async () => {
  vi.stubGlobal('fetch', async (_url: string, {keepalive}: RequestInit) => {
    if (!keepalive) throw new TypeError('Failed to fetch')
    return new Response()
  })
  setAppState('background')
  await putLogRecord({region: 'eu-west-1', credentials}, {streamName: 'logs', partitionKey: 'device', data: ''})
  setAppState('active')
  vi.unstubAllGlobals()
})
