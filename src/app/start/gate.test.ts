import {beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {appNavigationSlice, finishedOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import {startStore} from '#/backend/backend-fixture'
import {provide} from '#/core/extension-points'
import {appEvents} from '#/core/feature'
import {getScreen} from '#/core/navigation/get-screen'
import {pushNotificationSlice, setServerSyncNeededPushNotificationTopics} from '#/core/settings/push-notification-state'
import {deviceSlice} from '#/core/store/device-slice'
import {Store} from '#/core/store/store'
import {showAlert} from '#/platform/alert'
import {alertQueue} from '#/platform/alert-queue'
import {setAppState} from '#/platform/app-state.node'

import {runDeferredTasks} from './first-screen'
import {chooseGateContent} from './gate-choice'
import {subscribeToRefreshEvents} from './subscribe-to-refresh-events'
import {syncPushTopics} from './sync-push-topics'

let actions: {type: string; payload?: unknown}[]

beforeAll(async () => {
  ;({actions} = await startStore({
    slices: [deviceSlice, pushNotificationSlice, appNavigationSlice],
  }))
})
beforeEach(() => void (actions.length = 0))

test.each([
  [{isReady: true, canBecomeReady: false}, 'application'],
  [{isReady: false, canBecomeReady: true}, 'splash'],
  [{isReady: false, canBecomeReady: false}, 'offline'],
  [{isReady: true, canBecomeReady: false, showsSplash: true, splashMinTimeElapsed: false}, 'splash'],
  [{isReady: false, canBecomeReady: false, showsSplash: true, splashMinTimeElapsed: false}, 'splash'],
  [{isReady: true, canBecomeReady: true, showsSplash: true}, 'application'],
])('during startup with the state %o, the app shows "%s"', (facts, content) => {
  expect(chooseGateContent({showsSplash: false, splashMinTimeElapsed: true, ...facts})).toBe(content)
})

test('runs less urgent tasks only after the first screen has loaded', async () => {
  let arrive = () => {}
  const load = () => new Promise<never>((_resolve, reject) => (arrive = reject))
  const duty = vi.fn()
  provide(getScreen, () => ({load, isFull: true})).register()
  provide(appEvents.shown, duty).register()
  const announced = runDeferredTasks()
  await new Promise(setImmediate)
  expect(duty).not.toHaveBeenCalled()
  arrive()
  await announced
  expect(duty).toHaveBeenCalledOnce()
})

test('doesn’t treat a system dialog above the app as a move to the background', async () => {
  const showOutageMessageIfAny = vi.fn(async () => undefined)
  const end = subscribeToRefreshEvents(showOutageMessageIfAny)
  const told = () => actions.splice(0).map(({type, payload}) => (payload === undefined ? type : `${type} ${String(payload)}`))

  for (const state of ['inactive', 'active', 'inactive'] as const) setAppState(state)
  expect(told()).toEqual([])
  setAppState('background')
  await vi.waitFor(() => expect(told()).toEqual(['SET_IS_BACKGROUND true', 'INIT_BG_TASK']))
  setAppState('active')
  await vi.waitFor(() => expect(showOutageMessageIfAny).toHaveBeenCalledOnce())
  expect(told()).toEqual(expect.arrayContaining(['SET_IS_BACKGROUND false', 'START_APP_OPEN_FLOW RETURN_FROM_BACKGROUND']))

  end()
  setAppState('background')
  setAppState('active')
  expect(told()).toEqual([])
})

test('refreshes the data at intervals, but not while an alert is open', async () => {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  const openings = () => actions.filter(({type}) => type === 'START_APP_OPEN_FLOW').length
  const end = subscribeToRefreshEvents(async () => undefined)
  await vi.advanceTimersByTimeAsync(60_000)
  await vi.waitFor(() => expect(openings()).toBe(1))
  showAlert({title: 'Update'})
  await vi.advanceTimersByTimeAsync(600_000)
  expect(openings()).toBe(1)
  alertQueue.press(alertQueue.getFirst()!, {text: ''})
  await vi.waitFor(() => expect(openings()).toBe(2))

  setAppState('background')
  await vi.advanceTimersByTimeAsync(600_000)
  expect(openings()).toBe(2)
  end()
  setAppState('active')
  vi.useRealTimers()
})

test('sends the selected notification topics only after the onboarding', async () => {
  const sync = async () => {
    actions.length = 0
    await syncPushTopics()
    return actions.length
  }
  expect(await sync()).toBe(0)
  await Store.dispatch(finishedOnboardingFlow())
  expect(await sync()).toBe(1)
  await Store.dispatch(setServerSyncNeededPushNotificationTopics(false))
  expect(await sync()).toBe(0)
})
