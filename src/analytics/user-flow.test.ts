import {beforeAll, expect, test, vi} from 'vitest'

import {startStore} from '#/backend/backend-fixture'
import {EAuthenticationProvider} from '#/backend/user/user-enums'
import {changeBrandproduct, logout, openSessionSuccess, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {defaultUserInfoState, type WithUserInfo} from '#/backend/user/user-info-state'
import {stateChangedInOtherWindow} from '#/core/store/shared-state'
import {Store} from '#/core/store/store'

import {AnalyticsBaseManager} from './hub'
import {userFlow} from './user-flow'

beforeAll(() => startStore({flow: userFlow}))

const login = {
  subscriptionReference: 'Q-1',
  subscriptionUserReference: 'R-1',
  subscriptionType: 'paid',
  authenticationProvider: EAuthenticationProvider.OPENID_CONNECT,
}
const guest = {userInfo: defaultUserInfoState}
const ida = {
  userInfo: {
    ...defaultUserInfoState,
    user: {loggedIn: true, email: 'ida@quillet.invalid'},
    subscription: {...login, subscriptionID: 1},
  },
}
const nobody = {subscriptionReference: '', subscriptionUserReference: '', subscriptionType: '', authenticationProvider: ''}

test('analytics events contain the user from the login until the logout', async () => {
  const onOpenSessionSuccess = vi.spyOn(AnalyticsBaseManager, 'onOpenSessionSuccess')
  await Store.dispatch(validateSubscriptionSuccess({...login, subscriptionID: 1, email: 'ida@quillet.invalid'}))
  expect(AnalyticsBaseManager.userData).toEqual(login)
  await Store.dispatch(openSessionSuccess({}))
  expect(onOpenSessionSuccess).toHaveBeenCalledTimes(1)
  expect(AnalyticsBaseManager.userData).toEqual(login)
  await Store.dispatch(logout())
  expect(AnalyticsBaseManager.userData).toEqual(nobody)
})

test('analytics events contain the current user after a login or a logout in another browser window', async () => {
  const onLoginSuccess = vi.spyOn(AnalyticsBaseManager, 'onLoginSuccess')
  const onLogout = vi.spyOn(AnalyticsBaseManager, 'onLogout')
  await Store.dispatch(stateChangedInOtherWindow({syncedState: guest, fileBefore: guest, fileNow: ida}))
  expect(Store.getState<WithUserInfo>()!.userInfo.user.loggedIn).toBe(true)
  expect(AnalyticsBaseManager.userData).toEqual(login)
  await Store.dispatch(stateChangedInOtherWindow({syncedState: ida, fileBefore: ida, fileNow: guest}))
  expect(AnalyticsBaseManager.userData).toEqual(nobody)
  expect([onLoginSuccess, onLogout].map(({mock}) => mock.calls)).toEqual([[], []])
})

test('analytics events contain no user after the change to another newspaper, which signs the user out', async () => {
  await Store.dispatch(validateSubscriptionSuccess({...login, subscriptionID: 1, email: 'ida@quillet.invalid'}))
  expect(AnalyticsBaseManager.userData).toEqual(login)
  await Store.dispatch(changeBrandproduct({value: 'ZKS', description: 'Sunday', category: 'Weeklies'}))
  expect(AnalyticsBaseManager.userData).toEqual(nobody)
})
