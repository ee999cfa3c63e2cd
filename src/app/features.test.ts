import {expect, test, vi} from 'vitest'

import {analytics} from '#/analytics/feature'
import {AnalyticsBaseManager} from '#/analytics/hub'
import {startStore} from '#/backend/backend-fixture'
import {backend} from '#/backend/feature'
import {logout} from '#/backend/user/user-info-actions'
import {getUserSystemInfoValue, setUserInfoValue, USER_LOGGED_IN} from '#/backend/user/user-info-store'
import {Store} from '#/core/store/store'

import {features} from './features'
import {createRootFlow} from './flows/root-flow'

test('analytics is notified of a logout before the publisher’s web pages are', async () => {
  await startStore({flow: createRootFlow(features.filter(feature => feature === analytics || feature === backend))})
  const isLoggedIn = () => getUserSystemInfoValue()[USER_LOGGED_IN]
  const before: unknown[] = []
  vi.spyOn(AnalyticsBaseManager, 'onLogout').mockImplementation(() => void before.push(isLoggedIn()))
  setUserInfoValue({[USER_LOGGED_IN]: true})
  await Store.dispatch(logout())
  expect([...before, isLoggedIn()]).toEqual([true, false])
})
