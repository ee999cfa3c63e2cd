import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {setTimeoutPromise} from '#/core/wait'
import {network} from '#/platform/network'
import type {NetworkState} from '#/platform/network.types'

import {watchConnectivity} from './use-connectivity'

const online: NetworkState = {type: 'wifi', isConnected: true, isInternetReachable: true, details: null}
const connecting: NetworkState = {...online, isInternetReachable: false}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('ignores the result of a slow check if a newer check has been scheduled', async () => {
  let reportState = (_state: NetworkState): void => undefined
  vi.spyOn(network, 'onChange').mockImplementation(listener => {
    reportState = listener
    return () => undefined
  })
  vi.spyOn(ConnectivityListener, 'forceIsInternetReachableCheck')
    .mockImplementationOnce(() => setTimeoutPromise(1000).then(() => false))
    .mockResolvedValueOnce(true)
  const handleChange = vi.fn()
  watchConnectivity(handleChange)

  reportState(connecting)
  await vi.advanceTimersByTimeAsync(10_500)
  reportState(online)
  reportState(connecting)
  handleChange.mockClear()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(handleChange.mock.calls).toEqual([[{hasInternet: true}]])
})
