import type {UnknownAction} from '@reduxjs/toolkit'
import {expect, test} from 'vitest'

import {EAuthenticationProvider, EPaymentMethod, EProfileValues} from '#/backend/user/user-enums'
import * as actions from '#/backend/user/user-info-actions'
import {userInfoReducer} from '#/backend/user/user-info-reducer'
import {defaultUserInfoState} from '#/backend/user/user-info-state'
import {selectPaymentMethod, selectRegionCode, selectTokensForResource, selectUserId} from '#/backend/user/user-selectors'
import {switchEnvironments} from '#/core/store/root-actions'

const after = (state: typeof defaultUserInfoState, ...steps: UnknownAction[]) => steps.reduce(userInfoReducer, state)

const login = actions.validateSubscriptionSuccess({
  subscriptionID: 42,
  subscriptionReference: 'R42',
  paymentMethod: EPaymentMethod.SUBSCRIPTION,
  authenticationProvider: EAuthenticationProvider.OPENID_CONNECT,
  email: 'reader@quillet.invalid',
})
const token = {tokenName: 'a', token: 'b', expiresInSeconds: null, status: 'SUCCESS', statusMessage: ''}
const session = actions.openSessionSuccess({
  userData: {
    userID: 7,
    preview: true,
    userProfiles: [
      {key: 'a', value: '1'},
      {key: 'a', value: '2'},
    ],
  },
  appConfigData: {defaultUrls: {apiUrl: 'api/', freeContentBucketUrl: 'content/'}},
})
const reader = after(
  defaultUserInfoState,
  login,
  session,
  actions.fetchTokensSuccess({tokenResource: 'news', tokens: [token]}),
  actions.fetchProfileValueStart({type: EProfileValues.SHARE_URL}),
  actions.fetchProfileValueSuccess({type: EProfileValues.REGION, value: {value: 'N', description: 'North'}}),
)

test('stores the data and the profile values of a session', () => {
  expect(reader.session).toMatchObject({
    isLoading: false,
    userId: 7,
    preview: true,
    baseApiUrl: 'api/',
    baseContentUrl: 'content/',
  })
  expect(reader.user).toMatchObject({loggedIn: true, accountInfo: {profileValues: {a: '2'}}})
  expect(after(reader, actions.openSessionSuccess({})).user.accountInfo).toEqual({profileValues: {}})
})

test('removes the subscription but keeps the user after a failed login', () => {
  const state = after(reader, actions.validateSubscriptionFail('no'))
  expect([state.subscription, state.user]).toEqual([{error: 'no'}, reader.user])
  expect(selectPaymentMethod({userInfo: state})).toBe('subscription')
  expect(selectPaymentMethod({userInfo: after(state, actions.logout())})).toBe('')
})

test('stores tokens by resource, and removes them when another user logs in', () => {
  const state = after(reader, actions.fetchTokensFail('puzzles'), login)
  expect(state.subscription.tokens).toEqual({news: [token], puzzles: []})
  const other = actions.validateSubscriptionSuccess({...login.payload, subscriptionID: 43})
  expect(after(state, other).subscription.tokens).toEqual({})
  expect(selectTokensForResource('news')({userInfo: state})).toEqual([token])
  const none = selectTokensForResource('other')
  expect(none({userInfo: state})).toBe(none({}))
  expect(after(state, actions.clearTokens()).subscription.tokens).toEqual({})
})

test('resets a profile value to its default', () => {
  const state = after(
    reader,
    actions.fetchProfileValueReset(EProfileValues.SHARE_URL),
    actions.fetchProfileValueReset(EProfileValues.REGION),
  )
  expect([reader.ShareUrl, state.ShareUrl, state.Regio]).toEqual([{isLoading: true}, undefined, {isLoading: false}])
})

test('keeps the region, the newspaper and the URLs when the backend environment changes', () => {
  const title = {isLoading: false, value: {value: 'ZKS', description: 'Sunday', category: 'Weeklies'}}
  expect(after({...reader, [EProfileValues.BRANDPRODUCT]: title}, switchEnvironments())).toEqual({
    ...defaultUserInfoState,
    [EProfileValues.BRANDPRODUCT]: title,
    session: {isLoading: false, baseApiUrl: 'api/', baseContentUrl: 'content/'},
    Regio: {isLoading: false, value: {value: 'N', description: 'North'}},
  })
})

test('selectors return default values if the state is empty', () => {
  expect([selectUserId({}), selectRegionCode({userInfo: reader})]).toEqual([0, 'ORBZKMREP'])
})
