import {all, call, putResolve} from 'redux-saga/effects'

import {getPublicError} from '#/backend/errors/coded-error'
import {authorizationCallback} from '#/backend/login/start-login'
import {Store} from '#/core/store/store'
import {onLatest} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {resumeFileQueue} from '#/downloads/asset-queue/resume-file-queue'
import {
  handleAuthenticationError,
  handleAuthorizationError,
  handleReAuthenticationError,
} from '#/downloads/edition/request-errors'

/**
 * Continues with the action that waited for the login. The state is persisted first, so that the user is still signed in if the
 * process is killed.
 */
function* authorizationCallbackSuccessFlow({payload: waitingAction}: ReturnType<typeof authorizationCallback>) {
  yield call(Store.flushPersistor)
  // An earlier failure may have paused the file queue, and no download starts while it is paused.
  yield* resumeFileQueue('authorizationCallbackSuccessFlow')
  yield putResolve(waitingAction)
}

function* loginCallbackFlow(onRefuse: () => unknown) {
  yield call(onRefuse)
  yield* resumeFileQueue('loginCallbackFlow')
}

/**
 * Handles the result of a login or an authorisation. After a success, the action that was waiting for it is dispatched. After a
 * failure, the download ends as if the backend had rejected it.
 */
export function* loginCallbacksFlow() {
  yield all([
    onLatest(authorizationCallback, authorizationCallbackSuccessFlow),
    // The login has failed. The action contains a function to call in this case.
    onLatest(actions.loginCallbackRefuse, ({payload: onRefuse}) => loginCallbackFlow(onRefuse)),
    onLatest(actions.authorizationErrorCallback, ({payload}) =>
      handleAuthorizationError(payload, getPublicError(payload.error, 'E01001')),
    ),
    onLatest(actions.authenticationErrorCallback, ({payload}) => handleAuthenticationError(payload)),
    onLatest(actions.reAuthenticationErrorCallback, ({payload}) =>
      handleReAuthenticationError(payload, getPublicError(payload.error, 'E01001')),
    ),
  ])
}
