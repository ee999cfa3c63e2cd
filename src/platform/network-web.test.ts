import {afterEach, expect, test, vi} from 'vitest'

import type {NetworkState} from './network.types'

afterEach(() => void vi.unstubAllGlobals())

test('a browser tells that the connection is back also after somebody stopped listening', async () => {
  const browser = {onLine: true}
  const window = new EventTarget()
  vi.stubGlobal('navigator', browser)
  vi.stubGlobal('window', window)
  vi.stubGlobal('fetch', async () => (browser.onLine ? {status: 204} : Promise.reject(new Error('off line'))))
  const turn = (onLine: boolean) => {
    browser.onLine = onLine
    window.dispatchEvent(new Event(onLine ? 'online' : 'offline'))
  }
  const {network} = await import('./network.web')
  const told: NetworkState[] = []
  network.onChange(state => told.push(state))
  network.onChange(() => undefined)()
  await network.fetch()

  turn(false)
  expect(told.at(-1)).toMatchObject({isConnected: false, isInternetReachable: false})
  turn(true)
  await vi.waitFor(() => expect(told.at(-1)).toMatchObject({isConnected: true, isInternetReachable: true}))
})
