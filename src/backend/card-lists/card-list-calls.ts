import type {ExternalCardCredentialsReply, ExternalCardListsReply} from '#/backend/card-lists/card-list.types'
import {ApiManager} from '#/backend/data-client'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {getPublicError, TError} from '#/backend/errors/coded-error'
import {rejectOnChangeOf} from '#/backend/request-scope'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {getTransportError} from '#/backend/requests/transport-error'
import {UNKNOWN_SESSION} from '#/backend/session/session-data'
import {SessionManager} from '#/backend/session/session-manager'

import {parseCardLists} from './parse-card-lists'

const UNKNOWN_ERROR: ErrorCode = 'E14001'
const SESSION_REFUSED: ErrorCode = 'E14010'
const ERROR_CODES: Record<string, ErrorCode> = {
  E2: 'E14013',
  E4: 'E14005',
  E5: 'E14003',
  E6: 'E14004',
  E7: 'E14004',
  E15: 'E14005',
  E20: 'E14006',
  E21: 'E14007',
  E24: 'E14002',
  E26: 'E14008',
  E29: 'E14009',
}

const MAX_ENDPOINT_RETRY = 1

/**
 * Fetches card lists from `url`, or by `name` if there is no URL. Returns undefined if the backend no longer knows the session
 * and `mayRetry` is false.
 */
export async function getCardlists(
  subscriptionId: number,
  url?: string,
  name?: string,
  mayRetry = false,
  retries = 0,
): Promise<ExternalCardListsReply | undefined> {
  const listUrl = url || `${getBaseUrl()}cardlists/${name || 'home'}`
  const body = await getRequestBody(subscriptionId)
  try {
    return parseCardLists(await post(listUrl, body))
  } catch (error) {
    const refusalCode = getRefusalCode(error, {fieldNames: ['detail']})
    if (refusalCode !== UNKNOWN_SESSION) throw toCodedError(error, refusalCode)
    if (retries >= MAX_ENDPOINT_RETRY) throw new TError(SESSION_REFUSED)
    if (!mayRetry) {
      // The next request then opens a new session.
      SessionManager.discardRefusedSession(body.sessionId)
      return undefined
    }
  }
  // The new session replaces the refused one.
  await SessionManager.open()
  return getCardlists(subscriptionId, listUrl, name, mayRetry, retries + 1)
}

/** Fetches the credentials needed to open a card's content. */
export const fetchCredentials = (url: string, subscriptionId: number) =>
  rejectOnChangeOf('newspaperOrUser', () => requestCredentials(url, subscriptionId))

async function requestCredentials(url: string, subscriptionId: number, retries = 0): Promise<ExternalCardCredentialsReply> {
  const body = await getRequestBody(subscriptionId)
  let requestError: unknown
  let refusalCode: string | undefined
  try {
    const response = await post<ExternalCardCredentialsReply>(url, body)
    if (!response?.detail) return response
    refusalCode = response.detail
  } catch (error) {
    requestError = error
    // This endpoint uses both spellings.
    refusalCode = getRefusalCode(error, {fieldNames: ['Detail', 'detail']})
  }
  if (refusalCode !== UNKNOWN_SESSION) throw toCodedError(requestError, refusalCode)
  if (retries >= MAX_ENDPOINT_RETRY) throw new TError(SESSION_REFUSED)
  await SessionManager.open()
  return requestCredentials(url, subscriptionId, retries + 1)
}

async function getRequestBody(subscriptionId: number) {
  const {sessionId, userId} = (await SessionManager.getSession()).sessionInfo ?? {}
  if (!sessionId || !userId) throw new TError(UNKNOWN_ERROR)
  return {userId, sessionId, subscriptionId: subscriptionId || undefined}
}

/**
 * `url` may belong to another publisher. The request contains session data, so HTTP is only allowed if the app's backend uses
 * HTTP too.
 */
function post<Reply>(url: string, body: object) {
  if (/^http:/i.test(url) && !/^http:/i.test(getBaseUrl()))
    throw new TError(UNKNOWN_ERROR, new Error('Refused to send session data over HTTP'))
  return ApiManager.post<Reply>(url, body)
}

const TOO_MANY_REQUESTS = 429

/**
 * Returns the backend's error code. The field has different names at different endpoints, so `fieldNames` lists the possible ones.
 */
function getRefusalCode(error: unknown, {fieldNames}: {fieldNames: string[]}) {
  const {status, body} = getTransportError(error) ?? {}
  // This status has an error message of its own, so the code in the response doesn't matter.
  if (status === TOO_MANY_REQUESTS) return undefined
  if (typeof body !== 'object' || body === null) return undefined
  return fieldNames.map(name => (body as Record<string, unknown>)[name]).find(Boolean) as string | undefined
}

function toCodedError(error: unknown, refusalCode = '') {
  if (getTransportError(error)?.status === TOO_MANY_REQUESTS) return new TError('E14011', error)
  const code = Object.hasOwn(ERROR_CODES, refusalCode) && ERROR_CODES[refusalCode]
  return code ? new TError(code, error) : getPublicError(error, UNKNOWN_ERROR)
}
