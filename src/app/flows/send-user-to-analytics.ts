import {AnalyticsBaseManager} from '#/analytics/hub'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import * as user from '#/backend/user/user-selectors'
import {Store} from '#/core/store/store'

/**
 * Updates the user data that is sent with every analytics event. Call this when the user has changed without a login or a logout
 * in this window.
 */
export function sendUserToAnalytics() {
  const state = Store.getState<Partial<WithUserInfo>>() ?? {}
  const subscriptionReference = user.selectSubscriptionReference(state)
  if (!subscriptionReference) return AnalyticsBaseManager.setUserData()
  AnalyticsBaseManager.setUserData({
    subscriptionReference,
    subscriptionUserReference: user.selectSubscriptionUserReference(state),
    subscriptionType: user.selectSubscriptionType(state),
    authenticationProvider: user.selectAuthenticationProvider(state),
  })
}
