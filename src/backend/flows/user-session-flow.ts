import {all, putResolve} from 'redux-saga/effects'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {fetchProfileValueFlow} from '#/backend/flows/profile-values-flow'
import {openSessionFlow} from '#/backend/flows/session-flow'
import * as afterLogin from '#/backend/login/after-login'
import {validateSubscriptionFlow} from '#/backend/login/credential-login-flow'
import {logoutFlow} from '#/backend/login/logout-flow'
import {fetchTokensForResourceFlow, prefetchTokensFlow} from '#/backend/login/token-flows'
import * as actions from '#/backend/user/user-info-actions'
import {EProfileValues} from '#/backend/user/user-words'
import {reset} from '#/core/store/root-actions'
import {stateShared} from '#/core/store/shared-state'
import {Store} from '#/core/store/store'
import {every, latest} from '#/core/store/watchers'

const onOpenSessionSuccessLoggingAnalytics = () => AnalyticsBaseManager.onOpenSessionSuccess()

/** The region is in the state before its list is asked for. */
function* updateSelectedRegion({payload: region}: ReturnType<typeof actions.changeRegion>) {
  yield putResolve(actions.fetchProfileValueSuccess({type: EProfileValues.REGION, value: region}))
  yield putResolve({type: 'FETCH_PUB_START', payload: region.value})
}

/** Whoever signed out finds it so, even if the application ends this moment. */
const keepAtOnce = () => Store.flushPersistor()

/** Runs for the whole process. */
export function* userSessionRootFlow() {
  yield all([
    latest(actions.logout, logoutFlow),
    every([actions.changeBrandproduct, reset, stateShared], afterLogin.tellPages),
    latest(actions.openSessionStart, openSessionFlow),
    latest(actions.openSessionSuccess, onOpenSessionSuccessLoggingAnalytics),
    latest(actions.validateSubscriptionSuccess, afterLogin.updateLoggedInStateInUserInformation),
    latest(actions.validateSubscriptionSuccess, afterLogin.forceFreshOpenSessionFlow),
    latest(actions.validateSubscriptionSuccess, afterLogin.onValidateSubscriptionSuccessLoggingAnalytics),
    latest(actions.validateSubscriptionSuccess, afterLogin.loginTokenPrefetchFlow),
    latest(actions.validateSubscriptionSuccess, afterLogin.tellWhoHears),
    latest(actions.logout, keepAtOnce),
    every(actions.fetchProfileValueStart, fetchProfileValueFlow),
    latest(actions.validateSubscriptionStart, validateSubscriptionFlow),
    every(actions.fetchTokensStart, fetchTokensForResourceFlow),
    latest(actions.prefetchTokensStart, prefetchTokensFlow),
    latest(actions.changeRegion, updateSelectedRegion),
  ])
}
