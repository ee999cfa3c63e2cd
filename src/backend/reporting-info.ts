import {setupLogging} from '#/core/logging/setup'
import {selectPreferredReadingFormat, type WithSettings} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'

import type {WithUserInfo} from './user/user-info-state'
import {selectRegionCode, selectRegionName, selectSubscriptionId, selectUserProfileValues} from './user/user-selectors'

const getState = () => Store.getState<WithUserInfo & WithSettings>()

/** Sets up logging. Call this first when the app starts. Each log entry contains the id of the current subscription. */
export function startLogging() {
  setupLogging(() => {
    const state = getState()
    return state ? selectSubscriptionId(state) : 0
  })
}

/** Data about the user for analytics. */
export function getUserProperties() {
  const state = getState()
  if (!state) return {}
  return {
    userProfileValues: selectUserProfileValues(state),
    preferredReadingFormat: selectPreferredReadingFormat(state),
    region: {code: selectRegionCode(state), name: selectRegionName(state)},
  }
}
