import {beforeEach, expect, test, vi} from 'vitest'

import {logout, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {userInfoSlice} from '#/backend/user/user-info-reducer'
import {createStore} from '#/core/store/create-store'
import {stateShared} from '#/core/store/shared-state'
import {Store} from '#/core/store/store'
import {pageReaders} from '#/platform/page-view/page-readers'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

import {
  didClearExternalWebContentLocalStorage as didClear,
  externalWebContentSlice,
  shouldClearExternalWebContentLocalStorage as shouldClear,
} from './module-state'
import {readerFlow} from './reader-flow'

const {startNewSession, setCurrentUrl} = useExternalWebContentSessionStore.getState()
const getSession = () => useExternalWebContentSessionStore.getState().modules.news!
const signIn = (name: string) => validateSubscriptionSuccess({email: `${name}@quillet.invalid`} as never)

beforeEach(async () => {
  createStore({slices: [userInfoSlice, externalWebContentSlice], rootFlow: readerFlow})
  await Store.waitUntilStoreIsLoaded()
})

/** What another window has stored. */
function tomSignedInElsewhere() {
  const {userInfo} = Store.getState<{userInfo: {user: object}}>()!
  return stateShared({ours: {userInfo}, before: {userInfo}, now: {userInfo: {...userInfo, user: signIn('tom').payload}}})
}

test.each([
  ['another reader signs in', () => [logout(), didClear(), signIn('tom')], {isAnew: true, mustForget: true}],
  ['he does so in another window', () => [didClear(), tomSignedInElsewhere()], {isAnew: true, mustForget: false}],
  ['the same one is back', () => [logout(), didClear(), signIn('ida')], {isAnew: false, mustForget: false}],
])('once %s, open pages: %o', async (_case, actions, {isAnew, mustForget}) => {
  await Store.dispatch(signIn('ida'))
  startNewSession('news', 'home')
  setCurrentUrl('news', 'story', true)
  const {sessionId} = getSession()
  for (const action of actions()) await Store.dispatch(action)
  await new Promise(resolve => setTimeout(resolve))
  expect(getSession().sessionId !== sessionId).toBe(isAnew)
  expect(getSession().currentUrl).toBe('story')
  expect(shouldClear(Store.getState()!, 'latest')).toBe(mustForget)
})

test('a guest’s pages start anew where somebody came and went while his window slept', async () => {
  vi.spyOn(pageReaders, 'catchUp').mockReturnValueOnce(false)
  startNewSession('news', 'home')
  const {sessionId} = getSession()
  await Store.dispatch(stateShared({ours: {}, before: {}, now: {}}))
  await expect.poll(() => getSession().sessionId).not.toBe(sessionId)
})
