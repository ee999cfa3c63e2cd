import {all, call, putResolve} from 'redux-saga/effects'

import {getPublicError} from '#/backend/errors/coded-error'
import {authorizationCallback} from '#/backend/login/start-login'
import {Store} from '#/core/store/store'
import {onLatest} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {restartQueue} from '#/downloads/asset-queue/restart-queue'
import {
  handleAuthenticationError,
  handleAuthorizationError,
  handleReAuthenticationError,
} from '#/downloads/edition/request-errors'

/** Goes on with what waited for a login, once that is written down: whoever then starts anew is still signed in. */
function* authorizationCallbackSuccessFlow({payload}: ReturnType<typeof authorizationCallback>) {
  yield call(Store.flushPersistor)
  yield* restartQueue('authorizationCallbackSuccessFlow')
  yield putResolve(payload)
}

function* loginCallbackFlow({payload}: ReturnType<typeof actions.loginCallbackRefuse>) {
  yield call(payload)
  yield* restartQueue('loginCallbackFlow')
}

/** Steps that waited for a login or an authorisation go on, or end like a refused download. */
export function* loginCallbacksFlow() {
  yield all([
    onLatest(authorizationCallback, authorizationCallbackSuccessFlow),
    onLatest(actions.loginCallbackRefuse, loginCallbackFlow),
    onLatest(actions.authorizationErrorCallback, ({payload}) =>
      handleAuthorizationError(payload, getPublicError(payload.error, 'E01001')),
    ),
    onLatest(actions.authenticationErrorCallback, ({payload}) => handleAuthenticationError(payload)),
    onLatest(actions.reAuthenticationErrorCallback, ({payload}) =>
      handleReAuthenticationError(payload, getPublicError(payload.error, 'E01001')),
    ),
  ])
}
