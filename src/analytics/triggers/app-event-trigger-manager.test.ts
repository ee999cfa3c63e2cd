import {beforeEach, expect, test, vi} from 'vitest'

import {config} from '#/core/config/config'
import type {AppEventTriggerRules} from '#/core/config/groups/analytics'
import {EAnalyticsEvent as Event} from '#/core/events/event-names'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

import {AppEventTriggerManager} from './app-event-trigger-manager'

const DAY = 24 * 60 * 60 * 1000

const act = vi.fn(async () => true)
let rules: AppEventTriggerRules | undefined
let occurrences = 0

vi.spyOn(RemoteConfigService, 'getAppEventTriggerManagerSettings').mockImplementation(async type => {
  const trigger = config.appEventTriggerManager[type]
  return rules && trigger ? {...trigger, ...rules} : undefined
})

const trigger = {appEventTrigger: act, getEventOccurrenceId: () => String(occurrences++)}
const open = () => AppEventTriggerManager.handleAnalyticsEvent(Event.OPENED_PUBLICATION)
const startApp = () => AppEventTriggerManager.handleAnalyticsEvent(Event.START_APP)

beforeEach(async () => {
  vi.useFakeTimers({toFake: ['Date'], now: new Date(2026, 4, 4, 10)})
  rules = undefined
  config.appEventTriggerManager = {
    cardList1ContentView: trigger,
    openedPublication: {...trigger, defaultConfiguration: {amountThreshold: 1, handleProbability: 1}},
    successOIDC: false,
    onAuthenticated: false,
    appStarted: false,
  }
  act.mockReset().mockResolvedValue(true)
  await AppEventTriggerManager.resetAll()
})

test('runs the configured action only when the first edition is opened', async () => {
  expect([await open(), await open()]).toEqual(['openedPublication', undefined])
  expect(act).toHaveBeenCalledTimes(1)
})

test('runs the configured action only once if two events occur at the same time', async () => {
  let finish = (_hasActed: boolean) => {}
  act.mockImplementationOnce(() => new Promise<boolean>(resolve => (finish = resolve)))
  const both = Promise.all([open(), open()])
  await vi.waitFor(() => expect(act).toHaveBeenCalled())
  finish(true)
  expect(await both).toEqual(['openedPublication', undefined])
  expect(act).toHaveBeenCalledTimes(1)
})

test('retries an action that failed or had no effect', async () => {
  act.mockResolvedValueOnce(false).mockRejectedValueOnce(new Error('no screen'))
  expect(await open()).toBeUndefined()
  await expect(open()).rejects.toThrow('Could not carry out app event trigger for openedPublication: Error: no screen')
  expect(await open()).toBe('openedPublication')
})

test.each<[string, AppEventTriggerRules, number, number]>([
  ['a threshold of three', {amountThreshold: 3, handleProbability: 1}, 4, 1],
  ['no probability', {amountThreshold: 1}, 3, 0],
  ['repeated handling', {amountThreshold: 1, handleProbability: 1, allowRepeatedHandling: true}, 3, 3],
])('applies remote trigger settings with %s', async (_what, remote, events, actions) => {
  rules = remote
  for (let count = 0; count < events; count++) await open()
  expect(act).toHaveBeenCalledTimes(actions)
})

test('ignores events that occurred too long ago', async () => {
  rules = {amountThreshold: 2, handleProbability: 1, withinLastNbDaysThreshold: 7}
  await open()
  vi.setSystemTime(Date.now() + 8 * DAY)
  await open()
  expect(act).not.toHaveBeenCalled()
  await open()
  expect(act).toHaveBeenCalledTimes(1)
})

test.each([
  [{routeName: 'CardContentWebview', rootScreenName: 'Cardlists1'}, 1],
  [{routeName: 'CardContentWebview', rootScreenName: 'Cardlists2'}, 0],
  [{routeName: 'Home', rootScreenName: 'Cardlists1'}, 0],
])('viewing the screen %o runs %d actions', async (parameters, actions) => {
  rules = {amountThreshold: 1, handleProbability: 1}
  await AppEventTriggerManager.handleAnalyticsEvent(Event.SCREEN_VIEW, parameters)
  expect(act).toHaveBeenCalledTimes(actions)
})

test('repeats a delayed action on every launch until it has an effect', async () => {
  rules = {amountThreshold: 1, handleProbability: 1, isDelayedAction: true, daysUntilExpiration: 3}
  await open()
  act.mockClear().mockResolvedValueOnce(false)
  for (let start = 0; start < 3; start++) await startApp()
  expect(act).toHaveBeenCalledTimes(2)
})

test('stops repeating a delayed action after its expiration date', async () => {
  rules = {amountThreshold: 1, handleProbability: 1, isDelayedAction: true, daysUntilExpiration: 3}
  await open()
  act.mockClear().mockResolvedValue(false)
  vi.setSystemTime(new Date(2026, 4, 7, 9, 59))
  await startApp()
  expect(act).toHaveBeenCalledTimes(1)
  vi.setSystemTime(new Date(2026, 4, 7, 10))
  await startApp()
  vi.setSystemTime(new Date(2026, 4, 7, 9))
  await startApp()
  expect(act).toHaveBeenCalledTimes(1)
})
