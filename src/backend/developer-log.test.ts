import {expect, test, vi} from 'vitest'

import {sendToDebuggingServer} from '#/backend/developer-log'
import {buildSettings} from '#/platform/build-settings'

test('sends only printable ASCII characters in the HTTP headers of a log entry', async () => {
  const request = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
  Object.assign(buildSettings, {DEVELOPER_LOG_ENDPOINT: 'https://log.invalid/'})
  sendToDebuggingServer('S0402', {reason: 'Lost\r\nCookie: a=1 – 東京', result: false, journey_id: undefined})
  await vi.waitFor(() => expect(request).toHaveBeenCalledOnce())
  const [address, {headers} = {}] = request.mock.calls[0]!
  expect(address).toBe('https://log.invalid/S0402')
  expect([...new Headers(headers)]).toEqual([
    ['content-type', 'application/json'],
    ['reason', 'Lost Cookie: a=1'],
    ['result', 'false'],
  ])
})
