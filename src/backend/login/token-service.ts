import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {TError} from '#/backend/errors/coded-error'
import {rejectOnChangeOf} from '#/backend/request-scope'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import {getTransportError} from '#/backend/requests/transport-error'
import {UNKNOWN_SESSION} from '#/backend/session/session-data'
import {SessionManager} from '#/backend/session/session-manager'
import type {InternalToken} from '#/backend/user/user-info-state'
import {FileLog} from '#/core/file-log/file-log'

interface TokenItem extends Omit<InternalToken, 'expiresInSeconds'> {
  expiresIn: number | null
}

interface TokenResponse {
  status?: string
  statusMessage?: string
  /** The backend resource to which access was refused. */
  resource?: string
  tokens?: TokenItem[]
}

interface TokenParameters {
  tokenResource: string
  userId: number
  subscriptionId: number
  forceRefresh: boolean
}

/** The first code tells the caller how to react. The second one selects the message for the user. */
const ERROR_CODES: Record<string, [ErrorCode, ErrorCode]> = {
  E1: ['D06004', 'E09001'],
  E2: ['D06004', 'E09002'],
  E5: ['D06003', 'E09003'],
  E6: ['D06003', 'E09004'],
  E7: ['D06003', 'E09005'],
  E14: ['D06003', 'E09006'],
  E15: ['D06003', 'E09007'],
  E20: ['D06003', 'E09008'],
  E21: ['D06003', 'E09009'],
  E26: ['D06003', 'E09010'],
}

const NOT_IN_SUBSCRIPTION = 'E24'
const ACCESS_REFUSED: ErrorCode = 'E09012'
const UNKNOWN_REASON: ErrorCode = 'E09011'

/** Codes of the errors for which the token service sent no usable response. */
export const TOKEN_ERROR = {NO_SESSION: 'D06001', HTTP_ERROR: 'D06005', OFFLINE: 'D06006', NO_RESPONSE: 'E09000'} as const

/**
 * The code of the returned error tells the caller how to react, for example by logging the user out. The error usually contains a
 * second one, whose message is displayed to the user.
 */
function toRefusalError({statusMessage = '', resource}: TokenResponse) {
  const createError = (code: ErrorCode, error?: TError) =>
    new TError(code, error, /* customMessage */ undefined, /* errorCode */ undefined, resource)
  const codes = ERROR_CODES[statusMessage]
  if (!codes) return createError(statusMessage === NOT_IN_SUBSCRIPTION ? ACCESS_REFUSED : UNKNOWN_REASON)
  const [reactionCode, messageCode] = codes
  const errorForUser = createError(messageCode)
  return createError(reactionCode, errorForUser)
}

const apiTokenTypeToInternalTokenType = (items: TokenItem[]): InternalToken[] =>
  items.map(({tokenName, token, expiresIn, status, statusMessage}) => ({
    tokenName,
    token,
    expiresInSeconds: expiresIn,
    status,
    statusMessage,
  }))

async function sendTokenRequest({tokenResource, ...request}: TokenParameters) {
  try {
    return await sessionClient.send<TokenResponse | undefined>({
      method: 'POST',
      url: `${getBaseUrl()}Token/TokenService.svc/json/ExternalAccess/v2/${tokenResource}`,
      body: {...request, sessionId: SessionManager.getSessionId()},
    })
  } catch (error) {
    const status = getTransportError(error)?.status
    throw status ? new TError(TOKEN_ERROR.HTTP_ERROR, error, `statusCode: ${status}`) : new TError(TOKEN_ERROR.NO_RESPONSE, error)
  }
}

/**
 * If the backend no longer knows the session, opens a new one and retries once. The retry uses the user id of the new session,
 * because it may be a different one.
 */
async function fetchTokens(request: TokenParameters, isRetry = false): Promise<InternalToken[]> {
  FileLog.log('Fetching tokens from backend')
  const {status, body} = await sendTokenRequest(request)
  if (status !== 200) throw new TError(TOKEN_ERROR.HTTP_ERROR, undefined, `statusCode: ${status}`)
  if (body?.status === 'SUCCESS') return apiTokenTypeToInternalTokenType(body.tokens ?? [])
  if (body?.statusMessage !== UNKNOWN_SESSION || isRetry) throw toRefusalError(body ?? {})
  const {sessionInfo} = await SessionManager.open()
  return fetchTokens({...request, userId: sessionInfo?.userId ?? request.userId, forceRefresh: false}, /* isRetry */ true)
}

const ongoingRequests = new Map<string, Promise<InternalToken[]>>()

/** Fetches the user's tokens for a resource. Concurrent calls for the same resource share one request. */
export const fetchAllTokensForResourceFromBE = (...request: Parameters<typeof fetchWithSharedRequest>) =>
  rejectOnChangeOf('newspaperOrUser', () => fetchWithSharedRequest(...request))

/** Fetches the tokens of a resource. Concurrent calls for the same user share one request. */
async function fetchWithSharedRequest(
  tokenResource: string,
  userId: number,
  subscriptionId: number,
  forceRefresh = false,
): Promise<InternalToken[]> {
  if (!ConnectivityListener.isInternetAccessible()) throw new TError(TOKEN_ERROR.OFFLINE)
  if (!SessionManager.getSessionId()) {
    const {sessionInfo} = await SessionManager.open()
    if (!SessionManager.getSessionId()) throw new TError(TOKEN_ERROR.NO_SESSION, new Error('The response contains no session id'))
    return fetchWithSharedRequest(tokenResource, sessionInfo?.userId ?? userId, subscriptionId, /* forceRefresh */ false)
  }
  // The key includes the user, so that a user who has just logged in doesn't receive the previous user's tokens.
  const key = JSON.stringify([tokenResource, userId, subscriptionId])
  const ongoingRequest = ongoingRequests.get(key)
  if (ongoingRequest) return ongoingRequest
  const request = fetchTokens({tokenResource, userId, subscriptionId, forceRefresh}).finally(() => ongoingRequests.delete(key))
  ongoingRequests.set(key, request)
  return request
}
