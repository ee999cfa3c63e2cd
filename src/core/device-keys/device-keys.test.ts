import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {ESurveyStatus} from '#/core/device-keys/survey-enums'
import {keyValueStore} from '#/platform/key-value-store'

import {removeAsyncStorage} from './full-reset'
import {getSurveyRateRead, setContentPackageRead, setExternalWebContentRead} from './reading-events'
import {getSurveyStatus, getSurveyStatusTimestamp, setSurveyStatus} from './survey-status'

const day = (text: string) => vi.setSystemTime(new Date(text))

beforeEach(async () => {
  vi.useFakeTimers({toFake: ['Date']})
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
})
afterEach(() => void vi.useRealTimers())

test('records concurrent reading events, and deletes them after thirty days', async () => {
  day('2026-03-01T22:00:00Z')
  await Promise.all([
    setContentPackageRead(7),
    setContentPackageRead(8),
    setExternalWebContentRead(),
    setExternalWebContentRead(),
  ])
  await vi.waitFor(async () => expect(Object.keys(await getSurveyRateRead())).toEqual(['7', '8', '2026-03-01']), {interval: 1})
  day('2026-04-01T21:00:00Z')
  await setContentPackageRead(8)
  await vi.waitFor(async () => expect((await getSurveyRateRead())['8']).toMatch('2026-04-01'), {interval: 1})
  expect(await getSurveyRateRead()).toHaveProperty('7')
  day('2026-04-01T22:00:00Z')
  await setContentPackageRead(9)
  await vi.waitFor(async () => expect(Object.keys(await getSurveyRateRead())).toEqual(['8', '9']), {interval: 1})
})

test('does not change the time of "remind me later" when the user gives another answer', async () => {
  expect([await getSurveyStatus(), await getSurveyStatusTimestamp()]).toEqual(['NONE', undefined])
  day('2026-03-01T22:00:00Z')
  await setSurveyStatus(ESurveyStatus.REMIND_ME_LATER)
  await setSurveyStatus(ESurveyStatus.DO_NOT_SHOW_AGAIN)
  expect(await getSurveyStatusTimestamp()).toEqual(new Date('2026-03-01T22:00:00Z'))
})

test("a full reset deletes only storage keys with the app's prefix", async () => {
  for (const key of [`${ASYNC_STORAGE_PREFIX}_cmp`, 'ThemeSwitcher']) await keyValueStore.setItem(key, 'x')
  await removeAsyncStorage()
  expect(await keyValueStore.getAllKeys()).toEqual(['ThemeSwitcher'])
})
