import {expect, test, vi} from 'vitest'

import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {EAnalyticsEvent as Event} from '#/core/events/event-names'

import {devDebugAnalyticsEngine} from './debug-engine'
import {deferEngine} from './deferred-engine'
import type {AnalyticsEngine} from './engine'
import {createState} from './engine-fixture'

test('queues events until the analytics engine has loaded and has read the user’s consent', async () => {
  const calls: string[] = []
  let answer = () => {}
  const load = vi.fn(async (): Promise<AnalyticsEngine> => ({
    ...devDebugAnalyticsEngine,
    initialize: () => {
      calls.push('initialize')
      return new Promise(resolve => (answer = resolve))
    },
    onLogout: () => {
      calls.push('logout')
      throw new Error('no')
    },
    receivedEvent: event => void calls.push(event),
  }))
  load.mockRejectedValueOnce(new Error('no connection'))
  const engine = deferEngine(EAnalyticsVendorKey.FIREBASE, load)
  const tell = (event: Event) => engine.receivedEvent(event, createState(), {})
  void engine.initialize()
  engine.onLogout()
  await new Promise(resolve => setTimeout(resolve, 10))
  expect(load).not.toHaveBeenCalled()
  tell(Event.START_APP)
  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(1))
  await new Promise(resolve => setTimeout(resolve, 10))
  tell(Event.ROTATE)
  await vi.waitFor(() => expect(calls).toEqual(['initialize']))
  answer()
  await vi.waitFor(() => expect(calls).toEqual(['initialize', 'logout', 'START_APP', 'ROTATE']))
  tell(Event.CLICKED_BACK)
  expect(calls.at(-1)).toBe('CLICKED_BACK')
})

test('loads the analytics engine even if the browser is never idle', async () => {
  const runAfterTimeout = (work: () => void, options?: IdleRequestOptions) => options?.timeout && setTimeout(work)
  vi.stubGlobal('requestIdleCallback', runAfterTimeout)
  const load = vi.fn(async () => devDebugAnalyticsEngine)
  deferEngine(EAnalyticsVendorKey.FIREBASE, load).receivedEvent(Event.START_APP, createState(), {})
  await vi.waitFor(() => expect(load).toHaveBeenCalled())
})
