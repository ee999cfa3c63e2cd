import {all, fork, putResolve, take} from 'redux-saga/effects'

import {fetchProfileValueFlow} from '#/backend/flows/profile-values-flow'
import {openSessionFlow} from '#/backend/flows/session-flow'
import * as afterLogin from '#/backend/login/after-login'
import {validateSubscriptionFlow} from '#/backend/login/credential-login-flow'
import {logoutFlow} from '#/backend/login/logout-flow'
import {fetchTokensForResourceFlow, prefetchTokensFlow} from '#/backend/login/token-flows'
import {EProfileValues} from '#/backend/user/user-enums'
import * as actions from '#/backend/user/user-info-actions'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {createReserve, deleteBackups, deleteReserve} from '#/core/store/state-file'
import {Store} from '#/core/store/store'
import {typedSelect} from '#/core/store/typed-effects'
import {catchAndLog, onEvery, onLatest} from '#/core/store/watchers'

/** Stores the selected region in the state and then fetches its list of editions. */
function* updateSelectedRegion({payload: region}: ReturnType<typeof actions.changeRegion>) {
  yield putResolve(actions.fetchProfileValueSuccess({type: EProfileValues.REGION, value: region}))
  yield putResolve({type: 'FETCH_PUB_START', payload: region.value})
}

/**
 * Called when the reducers have removed the user from the state. Writes the state immediately. Otherwise the user would be logged
 * in again at the next launch if the app was closed right after the logout.
 */
const writeStateNow = () => Store.flushPersistor()

/** If the storage is full, the state without the user can only be written after the reserve has been deleted. */
async function cleanUpAfterLogout() {
  await deleteReserve()
  await Store.flushPersistor()
  await deleteBackups()
}

/** Compares the state after each action, because `logout` is also dispatched at each start without a user. */
function* watchLoginState() {
  let wasLoggedIn = false
  while (true) {
    const isLoggedIn = yield* typedSelect(selectLoggedIn)
    if (isLoggedIn !== wasLoggedIn) yield fork(catchAndLog(isLoggedIn ? createReserve : cleanUpAfterLogout))
    wasLoggedIn = isLoggedIn
    yield take('*')
  }
}

/** Handles the session, the login and the profile values. `validateSubscriptionSuccess` is dispatched after every login. */
export function* userSessionRootFlow() {
  yield all([
    onLatest(actions.logout, logoutFlow),
    onLatest(actions.logout, writeStateNow),
    fork(watchLoginState),
    onEvery(actions.possibleUserChanges, afterLogin.updateLoginStateOfWebPages),
    onLatest(actions.openSessionStart, openSessionFlow),
    onLatest(actions.validateSubscriptionSuccess, afterLogin.updateLoggedInStateInUserInformation),
    onLatest(actions.validateSubscriptionSuccess, afterLogin.forceFreshOpenSessionFlow),
    onLatest(actions.validateSubscriptionSuccess, afterLogin.loginTokenPrefetchFlow),
    onLatest(actions.validateSubscriptionSuccess, afterLogin.announceLogin),
    onEvery(actions.fetchProfileValueStart, fetchProfileValueFlow),
    onLatest(actions.validateSubscriptionStart, validateSubscriptionFlow),
    onEvery(actions.fetchTokensStart, fetchTokensForResourceFlow),
    onLatest(actions.prefetchTokensStart, prefetchTokensFlow),
    onLatest(actions.changeRegion, updateSelectedRegion),
  ])
}
