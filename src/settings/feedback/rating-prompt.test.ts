import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {defaultUserInfoState} from '#/backend/user/user-info-state'
import {setContentPackageRead} from '#/core/device-keys/reading-events'
import {ESurveyStatus} from '#/core/device-keys/survey-enums'
import {removeSurveyStatus, setSurveyStatus} from '#/core/device-keys/survey-status'
import {defaultDevSettingsState} from '#/core/settings/developer-settings-defaults'
import {Store} from '#/core/store/store'
import * as alerts from '#/platform/alert'

import {Feedback} from './rating-prompt'

const DAY = 24 * 60 * 60 * 1000

beforeEach(async () => {
  vi.useFakeTimers({now: new Date('2026-05-01T12:00:00Z')})
  await removeSurveyStatus()
  const session = {...defaultUserInfoState.session, surveyDisplayProbability: 100}
  const state = {userInfo: {...defaultUserInfoState, session}, devSettings: defaultDevSettingsState}
  Store.init(
    {dispatch: async () => undefined, getState: () => state as never, subscribe: () => () => undefined},
    {flush: async () => undefined},
  )
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

async function countQuestions(attempts = 1) {
  const ask = vi.spyOn(alerts, 'showAlert').mockReturnValue()
  const ends = Array.from({length: attempts}, () => Feedback.init())
  await vi.advanceTimersByTimeAsync(120_000)
  await Promise.all(ends)
  return ask.mock.calls.length
}

async function readEditions(count: number) {
  for (let id = 0; id < count; id++) await setContentPackageRead(id)
  await vi.advanceTimersByTimeAsync(100)
}

test('asks only regular users to rate the app', async () => {
  await readEditions(9)
  expect(await countQuestions()).toBe(0)
  await readEditions(10)
  expect(await countQuestions(3)).toBe(1)
})

test.each([
  [ESurveyStatus.DO_NOT_SHOW_AGAIN, 300, 0],
  [ESurveyStatus.REMIND_ME_LATER, 28, 0],
  [ESurveyStatus.REMIND_ME_LATER, 29, 1],
])('if the last answer was "%s" %i days ago, the app asks for a rating %i times', async (status, days, times) => {
  await setSurveyStatus(status)
  vi.setSystemTime(Date.now() + days * DAY + 1000)
  await readEditions(10)
  expect(await countQuestions()).toBe(times)
})
