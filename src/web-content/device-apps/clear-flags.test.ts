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
  ['a user signs out', true, [signIn, logout()]],
  ['it is unknown whether a user was signed in', true, [logout()]],
  ['nobody has signed in since the last logout', false, [logout(), didClear(), logout()]],
  ['the app is reset', true, [logout(), reset()]],
  ['only another module must clear its storage', false, [clear('liveNews')]],
  ['the storage has already been cleared', false, [clear('puzzles'), didClear('puzzles')]],
])('clears the local storage of the puzzles page if %s: %s', (_, isDue, actions) => {
  const onDeviceWebapp = [{type: 'START'}, ...actions].reduce(onDeviceWebappSlice.reducer, undefined as never)
  expect(selectClearOnDeviceWebappLocalStorage({onDeviceWebapp}, 'puzzles')).toBe(isDue)
})
