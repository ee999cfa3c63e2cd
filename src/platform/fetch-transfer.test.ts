import {createServer, type RequestListener, type ServerResponse} from 'node:http'
import type {AddressInfo} from 'node:net'

import {afterAll, beforeAll, expect, test, vi} from 'vitest'

import {files} from './files'

const target = `${files.cacheFolder}file`
let handleRequest: RequestListener
const server = createServer((request, response) => handleRequest(request, response))
const getUrl = () => `http://127.0.0.1:${(server.address() as AddressInfo).port}/`

beforeAll(() => new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve)))
afterAll(() => void server.close())

test('reports the progress and the response headers of a download', async () => {
  handleRequest = (_request, response) => response.writeHead(200, {'content-length': 4, 'x-sum': '1'}).end('four')
  const progress: number[][] = []
  const reply = await files.createTransfer(getUrl(), target, {onProgress: (...values) => progress.push(values)}).start()
  expect(reply).toMatchObject({status: 200, headers: {'x-sum': '1'}})
  expect(progress.at(-1)).toEqual([4, 4])
  expect(await files.readText(target)).toBe('four')
})

test('a canceled transfer resolves with undefined, even if it has not started yet', async () => {
  await files.writeText(target, 'kept')
  handleRequest = (_request, response) => response.writeHead(200, {'content-length': 100}).write('some')
  const cancelledTransfer = files.createTransfer(getUrl(), target)
  await cancelledTransfer.cancel()
  expect(await cancelledTransfer.start()).toBeUndefined()

  const runningTransfer = files.createTransfer(getUrl(), target, {onProgress: () => runningTransfer.cancel()})
  expect(await runningTransfer.start()).toBeUndefined()
  expect(await files.list(files.cacheFolder)).toEqual(['file'])
  expect(await files.readText(target)).toBe('kept')
})

test.each([
  ['the request', () => {}],
  ['half of the file', (_, response) => response.writeHead(200, {'content-length': 100}).write('some')],
] satisfies [string, RequestListener][])('reports a lost connection if a transfer stalls after %s', async (_name, listener) => {
  await files.writeText(target, 'kept')
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  const requestReceived = new Promise<void>(resolve => {
    handleRequest = (request, response) => {
      listener(request, response)
      resolve()
    }
  })
  const rejection = expect(files.createTransfer(getUrl(), target).start()).rejects.toThrow('The network connection was lost')
  await requestReceived
  await vi.advanceTimersByTimeAsync(61_000)
  vi.useRealTimers()
  await rejection
  expect(await files.list(files.cacheFolder)).toEqual(['file'])
})

test('a stalled transfer fails only if all other transfers have stalled too', async () => {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  const openResponses: ServerResponse[] = []
  handleRequest = (_request, response) => void openResponses.push(response)
  const start = async (name: string) => {
    const previousResponseCount = openResponses.length
    const progressReports: number[] = []
    const transfer = files.createTransfer(getUrl(), target + name, {onProgress: bytes => progressReports.push(bytes)}).start()
    const outcome = transfer.then(
      () => 'arrived',
      () => 'lost',
    )
    await vi.waitUntil(() => openResponses.length > previousResponseCount)
    return {outcome, progressReports, response: openResponses.at(-1)!}
  }
  const [streaming, stalledAfterStart, stalledBeforeStart, neverAnswered] = [
    await start('1'),
    await start('2'),
    await start('3'),
    await start('4'),
  ]
  const send = async ({response, progressReports}: typeof streaming) => {
    const previousReportCount = progressReports.length
    response.write('some')
    await vi.waitUntil(() => progressReports.length > previousReportCount)
  }
  await send(stalledAfterStart)
  for (let minute = 0; minute < 3; minute++) {
    await send(streaming)
    await vi.advanceTimersByTimeAsync(50_000)
  }
  for (const {response, outcome} of [stalledAfterStart, stalledBeforeStart]) {
    response.end('all')
    expect(await outcome).toBe('arrived')
  }
  await vi.advanceTimersByTimeAsync(61_000)
  vi.useRealTimers()
  expect(await Promise.all([streaming.outcome, neverAnswered.outcome])).toEqual(['lost', 'lost'])
})
