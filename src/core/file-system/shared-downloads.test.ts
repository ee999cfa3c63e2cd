import {createServer, type RequestListener} from 'node:http'
import type {AddressInfo} from 'node:net'

import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {LoggerTestHelpers} from '#/core/logging/logger-config'
import {testingRecords} from '#/core/logging/transports'

import {ensureEmptyDir} from './directories'
import {pathExists, readFile, writeFile} from './files'
import {resolveDocumentsPath} from './paths'
import {downloadFile} from './shared-downloads'

const root = resolveDocumentsPath('downloads')
let answer: RequestListener = (_request, response) => response.end('content')
let requests = 0
const server = createServer((request, response) => {
  requests++
  answer(request, response)
})
const url = () => `http://127.0.0.1:${(server.address() as AddressInfo).port}/`

beforeAll(() => new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve)))
afterAll(() => void server.close())
beforeEach(async () => {
  requests = 0
  testingRecords.length = 0
  await ensureEmptyDir(root)
  await LoggerTestHelpers.setConfigOverride({version: '1', transporter: 'testing', logLevels: []})
})

test('callers of one destination share a transfer while it runs', async () => {
  answer = (request, response) => response.end(request.headers.cookie)
  const target = `${root}/new/file`
  const calls = [downloadFile(url(), target, {cookie: 'a=b'}), downloadFile(url(), target)]
  expect(await Promise.all(calls)).toEqual([
    {statusCode: 200, bytesWritten: 3},
    {statusCode: 200, bytesWritten: 3},
  ])
  expect(await readFile(target)).toBe('a=b')
  expect(requests).toBe(1)
  expect(testingRecords).toMatchObject([
    {
      severity: 'error',
      action: 'DOWNLOAD_FILE_DUPLICATE_DESTINATION',
      error: {code: 'DUPLICATE_DOWNLOAD'},
      orbel: {file_system: {source: 'downloadFile'}},
    },
  ])
  await downloadFile(url(), target)
  expect(requests).toBe(2)
  expect(testingRecords).toHaveLength(1)
})

test('an error status is an answer that leaves the stored file alone', async () => {
  await writeFile(`${root}/kept`, 'good')
  answer = (_request, response) => response.writeHead(404, {'transfer-encoding': 'chunked'}).end('no')
  expect(await downloadFile(url(), `${root}/kept`)).toEqual({statusCode: 404, bytesWritten: 0})
  expect(await readFile(`${root}/kept`)).toBe('good')
})

test('a broken transfer fails and leaves nothing', async () => {
  answer = (_request, response) => {
    response.writeHead(200, {'content-length': '100'})
    response.write('half', () => response.destroy())
  }
  const failure = await downloadFile(url(), `${root}/half`).catch(error => error)
  expect(failure).toMatchObject({name: 'OrbelFSError', statusCode: undefined, originalError: expect.any(Error)})
  expect(await pathExists(`${root}/half`)).toBe(false)
})
