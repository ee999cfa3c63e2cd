import {beforeEach, expect, test} from 'vitest'

import {logout, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {userInfoSlice} from '#/backend/user/user-info-reducer'
import {createStore} from '#/core/store/create-store'
import {Store} from '#/core/store/store'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

import {
  didClearExternalWebContentLocalStorage as didClear,
  externalWebContentSlice,
  shouldClearExternalWebContentLocalStorage as shouldClear,
} from './module-state'
import {userChangeFlow} from './user-change-flow'

const {startNewSession, setCurrentUrl} = useExternalWebContentSessionStore.getState()
const getSession = () => useExternalWebContentSessionStore.getState().modules.news!
const signIn = (name: string) => validateSubscriptionSuccess({email: `${name}@quillet.invalid`} as never)

beforeEach(async () => {
  createStore({slices: [userInfoSlice, externalWebContentSlice], rootFlow: userChangeFlow})
  await Store.waitUntilStoreIsLoaded()
})

test.each([
  ['another user signs in', true, 'tom'],
  ['the same user signs in again', false, 'ida'],
])('open pages reload and clear their storage if %s: %s', async (_case, isOther, next) => {
  await Store.dispatch(signIn('ida'))
  startNewSession('news', 'home')
  setCurrentUrl('news', 'story', true)
  const {sessionId} = getSession()
  for (const action of [logout(), didClear(), signIn(next)]) await Store.dispatch(action)
  expect(getSession().sessionId !== sessionId).toBe(isOther)
  expect(getSession().currentUrl).toBe('story')
  expect(shouldClear(Store.getState()!, 'latest')).toBe(isOther)
})
