import {createServer, type Server} from 'node:http'
import type {AddressInfo} from 'node:net'
import {afterEach, expect, test, vi} from 'vitest'

import {MetaDataManager} from './manifest-client'

let server: Server | undefined
afterEach(() => {
  vi.useRealTimers()
  server?.closeAllConnections()
  server?.close()
})

test('gives up on a manifest after two attempts if the server never completes the response', async () => {
  let calls = 0
  server = createServer((_request, response) => {
    calls++
    const trickle = setInterval(() => response.write(' '), 5)
    response.on('close', () => clearInterval(trickle))
  }).listen(0)
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  const answer = MetaDataManager.getAuthCall(`http://localhost:${(server.address() as AddressInfo).port}/`)
  const failure = expect(answer).rejects.toMatchObject({code: 'D10001'})
  for (const [index, minutes] of [1, 3].entries()) {
    while (calls <= index) await new Promise(setImmediate)
    vi.advanceTimersByTime(minutes * 60_000)
  }
  await failure
})
