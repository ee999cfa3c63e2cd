import {expect, test} from 'vitest'

import {logout, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {reset} from '#/core/store/root-actions'

import {
  didClearOnDeviceWebappLocalStorage as didClear,
  onDeviceWebappSlice,
  selectClearOnDeviceWebappLocalStorage,
  setClearOnDeviceWebappLocalStorage as clear,
} from './clear-flags'

const signIn = validateSubscriptionSuccess({} as never)

test.each([
  ['a reader signs out', [signIn, logout()], true],
  ['nobody knows whether somebody had signed in', [logout()], true],
  ['a guest is signed out once more', [logout(), didClear(), logout()], false],
  ['the application is reset', [logout(), reset()], true],
  ['only another module is meant', [clear('liveNews')], false],
  ['it was cleared', [clear('puzzles'), didClear('puzzles')], false],
])('when %s the puzzles forget: %3$s', (_, actions, isDue) => {
  const onDeviceWebapp = [{type: 'START'}, ...actions].reduce(onDeviceWebappSlice.reducer, undefined as never)
  expect(selectClearOnDeviceWebappLocalStorage({onDeviceWebapp}, 'puzzles')).toBe(isDue)
})
