/*
 * Checks that both setters of the shared user store merge instead of replace: a later write
 * changes just the keys it names, and for analytics data this holds inside each vendor's object
 * too.
 */
import {expect, test} from 'vitest'

import {
  getUserInfoValue,
  getUserSystemInfoValue,
  setUserAnalyticsInfoValue,
  setUserInfoValue,
  USER_LOGGED_IN,
} from '#/backend/user/user-info-store'

test('merges new user data into the existing data of each analytics vendor', () => {
  setUserInfoValue({[USER_LOGGED_IN]: false, identity: 'x'})
  setUserInfoValue({[USER_LOGGED_IN]: true})
  expect(getUserSystemInfoValue()).toEqual({loggedIn: true, identity: 'x'})
  setUserAnalyticsInfoValue({one: {a: 1, b: 1}, two: {a: 1}})
  setUserAnalyticsInfoValue({one: {b: 2}})
  expect(getUserInfoValue().analyticsInfoStore).toEqual({one: {a: 1, b: 2}, two: {a: 1}})
})
