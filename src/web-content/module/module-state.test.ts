import {expect, test} from 'vitest'

import {logout, userInfoReset} from '#/backend/user/user-info-actions'
import {reset} from '#/core/store/root-actions'
import {
  didClearExternalWebContentLocalStorage,
  externalWebContentReducer as reduce,
  shouldClearExternalWebContentLocalStorage as shouldClear,
} from '#/web-content/module/module-state'

test.each([logout(), userInfoReset(), reset()])('each website clears its local storage once after the action $type', action => {
  const read = (state: ReturnType<typeof reduce>) =>
    ['latest', 'search', undefined].map(key => shouldClear({externalWebContent: state}, key))
  const wanted = reduce(undefined, action)
  expect(read(wanted)).toEqual([true, true, true])
  const one = reduce(wanted, didClearExternalWebContentLocalStorage('latest'))
  expect(read(one)).toEqual([false, true, true])
  expect(read(reduce(one, didClearExternalWebContentLocalStorage()))).toEqual([false, false, false])
})

test('does not clear the local storage after an update from an older version', () =>
  expect(shouldClear({}, 'latest')).toBe(false))
