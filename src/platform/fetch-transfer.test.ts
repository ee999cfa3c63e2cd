import {createServer, type RequestListener, type ServerResponse} from 'node:http'
import type {AddressInfo} from 'node:net'

import {afterAll, beforeAll, expect, test, vi} from 'vitest'

import {files} from './files'

const target = `${files.cacheFolder}file`
let answer: RequestListener
const server = createServer((request, response) => answer(request, response))
const url = () => `http://127.0.0.1:${(server.address() as AddressInfo).port}/`

beforeAll(() => new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve)))
afterAll(() => void server.close())

test('reports the progress and the response headers of a download', async () => {
  answer = (_request, response) => response.writeHead(200, {'content-length': 4, 'x-sum': '1'}).end('four')
  const progress: number[][] = []
  const reply = await files.createTransfer(url(), target, {onProgress: (...now) => progress.push(now)}).start()
  expect(reply).toMatchObject({status: 200, headers: {'x-sum': '1'}})
  expect(progress.at(-1)).toEqual([4, 4])
  expect(await files.readText(target)).toBe('four')
})

test('a canceled transfer resolves with undefined, even if it has not started yet', async () => {
  await files.writeText(target, 'kept')
  answer = (_request, response) => response.writeHead(200, {'content-length': 100}).write('some')
  const early = files.createTransfer(url(), target)
  await early.cancel()
  expect(await early.start()).toBeUndefined()

  const running = files.createTransfer(url(), target, {onProgress: () => running.cancel()})
  expect(await running.start()).toBeUndefined()
  expect(await files.list(files.cacheFolder)).toEqual(['file'])
  expect(await files.readText(target)).toBe('kept')
})

test.each([
  ['the request', () => {}],
  ['half of the file', (_, response) => response.writeHead(200, {'content-length': 100}).write('some')],
] satisfies [string, RequestListener][])('reports a lost connection if a transfer stalls after %s', async (_name, listener) => {
  await files.writeText(target, 'kept')
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  const isAsked = new Promise<void>(resolve => {
    answer = (request, response) => {
      listener(request, response)
      resolve()
    }
  })
  const end = expect(files.createTransfer(url(), target).start()).rejects.toThrow('The network connection was lost')
  await isAsked
  await vi.advanceTimersByTimeAsync(61_000)
  vi.useRealTimers()
  await end
  expect(await files.list(files.cacheFolder)).toEqual(['file'])
})

test('a stalled transfer fails only if all other transfers have stalled too', async () => {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  const asked: ServerResponse[] = []
  answer = (_request, response) => void asked.push(response)
  const start = async (name: string) => {
    const before = asked.length
    const sounds: number[] = []
    const end = files.createTransfer(url(), target + name, {onProgress: bytes => sounds.push(bytes)}).start()
    const outcome = end.then(
      () => 'arrived',
      () => 'lost',
    )
    await vi.waitUntil(() => asked.length > before)
    return {outcome, sounds, response: asked.at(-1)!}
  }
  const [streaming, begun, waiting, lost] = [await start('1'), await start('2'), await start('3'), await start('4')]
  const send = async ({response, sounds}: typeof streaming) => {
    const before = sounds.length
    response.write('some')
    await vi.waitUntil(() => sounds.length > before)
  }
  await send(begun)
  for (let minute = 0; minute < 3; minute++) {
    await send(streaming)
    await vi.advanceTimersByTimeAsync(50_000)
  }
  for (const {response, outcome} of [begun, waiting]) {
    response.end('all')
    expect(await outcome).toBe('arrived')
  }
  await vi.advanceTimersByTimeAsync(61_000)
  vi.useRealTimers()
  expect(await Promise.all([streaming.outcome, lost.outcome])).toEqual(['lost', 'lost'])
})
