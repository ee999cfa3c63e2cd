import {call, put, putResolve} from 'redux-saga/effects'

import type {ErrorCode} from '#/backend/errors/catalogue'
import {isTError, showErrorAlert, TError} from '#/backend/errors/coded-error'
import {isStaleResponse} from '#/backend/requests/transport-error'
import {
  fetchTokensFail,
  fetchTokensStart,
  fetchTokensSuccess,
  logout,
  type prefetchTokensStart,
  type TokenRequest,
} from '#/backend/user/user-info-actions'
import type {InternalToken} from '#/backend/user/user-info-state'
import {selectLoggedIn, selectSubscriptionId, selectTokensForResource, selectUserId} from '#/backend/user/user-selectors'
import {getTokenResourcesFromConfig} from '#/core/config/token-resources'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {AuthenticationLogger} from '#/core/logging/typed-loggers'
import {typedCall, typedSelect} from '#/core/store/typed-effects'

import {fetchAllTokensForResourceFromBE, TOKEN_ERROR} from './token-service'
import {areTokensUnexpired, areTokensValid} from './token-validity'

/** Finds the tokens of a resource, on the device or from the backend, and passes them to the callbacks of the request. */
export function* fetchTokensForResourceFlow({payload: request}: ReturnType<typeof fetchTokensStart>) {
  const {tokenResource, tryStoredTokensFirst, requestedTokenName, successCallback, errorCallback} = request
  FileLog.log(`Fetch tokens for resource ${tokenResource} start`, {tryStoredTokensFirst, requestedTokenName})
  const storedTokens = yield* typedSelect(selectTokensForResource(tokenResource))
  let tokens: InternalToken[]
  try {
    tokens = yield* typedCall(getTokens, request, storedTokens)
  } catch (error) {
    // If the newspaper or the user has changed since the request, the error doesn't affect the current tokens.
    if (!isStaleResponse(error)) yield* typedCall(removeUnusableTokens, request, storedTokens, error)
    // If the token service responds with an HTTP error, web pages receive their stored token together with the error, even if it
    // has expired.
    const isHttpError = isTError(error) && error.code === TOKEN_ERROR.HTTP_ERROR
    errorCallback?.(error, isHttpError ? storedTokens : undefined)
    return
  }
  successCallback?.(tokens)
}

function* getTokens(
  {tokenResource, tryStoredTokensFirst, forceBackendToRefresh, requestedTokenName}: TokenRequest,
  storedTokens: InternalToken[],
): Generator<unknown, InternalToken[], never> {
  const isLoggedIn = yield* typedSelect(selectLoggedIn)
  if (!isLoggedIn) throw new TError(AUTHENTICATION_ERROR)
  if (tryStoredTokensFirst) {
    FileLog.log(`Fetching tokens for ${tokenResource} from storage`)
    FileLog.log(`Validating tokens for ${tokenResource} from storage`)
    if (areTokensValid(storedTokens, requestedTokenName)) return storedTokens
  }
  const userId = yield* typedSelect(selectUserId)
  const subscriptionId = yield* typedSelect(selectSubscriptionId)
  const tokens = yield* typedCall(fetchAllTokensForResourceFromBE, tokenResource, userId, subscriptionId, forceBackendToRefresh)
  yield putResolve(fetchTokensSuccess({tokenResource, tokens}))
  return tokens
}

const AUTHENTICATION_ERROR: ErrorCode = 'D06003'
const codesWithoutResponse: (ErrorCode | undefined)[] = Object.values(TOKEN_ERROR)

/** Removes the stored tokens if they are no longer usable. Logs the user out if the error is `AUTHENTICATION_ERROR`. */
function* removeUnusableTokens(
  {tokenResource, tryStoredTokensFirst}: TokenRequest,
  storedTokens: InternalToken[],
  error: unknown,
) {
  const {code, error: originalError} = isTError(error) ? error : {}
  // The caller accepts stored tokens, and none has expired. So the request was only made for a token that the backend hadn't issued
  // before.
  const wasOnlyTokenMissing = tryStoredTokensFirst && areTokensUnexpired(storedTokens)
  const isResponseMissing = codesWithoutResponse.includes(code)
  const areStoredTokensUsable = wasOnlyTokenMissing && isResponseMissing
  if (!areStoredTokensUsable) yield putResolve(fetchTokensFail(tokenResource))
  FileLog.warning(`fetchTokensFlow_FAIL - ${originalError ?? ''}`, {tokenResource}, error)
  if (code === AUTHENTICATION_ERROR) yield call(logOutRefusedUser, error as TError)
}

function* logOutRefusedUser(error: TError) {
  const wasLoggedIn = yield* typedSelect(selectLoggedIn)
  yield putResolve(logout())
  const userId = yield* typedSelect(selectUserId)
  // Until the first session has assigned a user id, the app repeats its token requests every ten seconds.
  if (userId) {
    reportEvent(EAnalyticsEvent.AUTOMATIC_LOG_OUT, {component: 'fetchTokensForResourceFlow', error: String(error)})
  }
  AuthenticationLogger.info({action: 'LOGOUT_AUTOMATIC', message: `fetchTokensForResourceFlow - ${error}`})
  // The code of the outer error tells the app how to react. The inner error has the message for the user.
  const {error: errorForUser} = error
  // The backend may refuse several resources at the same time. Only the first refusal shows the alert.
  if (wasLoggedIn && isTError(errorForUser)) showErrorAlert(errorForUser)
}

/** Starts to fetch the tokens of all resources, and doesn't wait for the responses. */
export function* prefetchTokensFlow({payload: {tryStoredTokensFirst}}: ReturnType<typeof prefetchTokensStart>) {
  FileLog.log('Prefetching tokens')
  for (const tokenResource of getTokenResourcesFromConfig()) {
    yield put(fetchTokensStart({tryStoredTokensFirst, forceBackendToRefresh: false, tokenResource}))
  }
  FileLog.log('Prefetching tokens - all resources fetched')
}
