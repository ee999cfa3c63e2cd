import {call, delay, put} from 'redux-saga/effects'

import {selectUserId} from '#/backend/user/user-selectors'
import {typedSelect} from '#/core/store/typed-effects'

import {onAppOpen} from './app-flow-actions'
import {EAppOpenFlow} from './app-open-causes'
import {waitForAppOpenFlow} from './run-app-open-flow'

const RETRY_DELAY_MILLIS = 10_000

/**
 * Runs after the first session couldn't be opened. The user can't do anything without a session, so the app retries by itself.
 */
export function* retryFirstSession() {
  yield delay(RETRY_DELAY_MILLIS)
  yield call(waitForAppOpenFlow)
  const userId = yield* typedSelect(selectUserId)
  // With this cause, the tasks for the start of the app don't run a second time.
  if (!userId) yield put(onAppOpen(EAppOpenFlow.RECONNECTED_TO_INTERNET))
}
