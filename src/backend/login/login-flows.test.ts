import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {delayRequest, startBackend, startStore} from '#/backend/backend-fixture'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {isStaleResponse} from '#/backend/requests/transport-error'
import {SessionManager} from '#/backend/session/session-manager'
import {EAuthenticationProvider, EPaymentMethod} from '#/backend/user/user-enums'
import * as actions from '#/backend/user/user-info-actions'
import type {InternalToken, WithUserInfo} from '#/backend/user/user-info-state'
import {getUserSystemInfoValue} from '#/backend/user/user-info-store'
import {selectEmail, selectLoggedIn, selectSubscriptionReference, selectTokens} from '#/backend/user/user-selectors'
import {receiveEvents} from '#/core/events/report-event'
import {reset} from '#/core/store/root-actions'
import {Store} from '#/core/store/store'
import {alertQueue} from '#/platform/alert-queue'
import {announced} from '#/platform/announce-for-accessibility.node'

import {fetchAllTokensForResourceFromBE} from './token-service'

const news = 'ZKM/newsContent'
const reported: unknown[] = []
let backend: Awaited<ReturnType<typeof startBackend>>
let dispatched: {type: string}[]

const state = () => Store.getState<WithUserInfo>()!
const count = (type: string) => dispatched.filter(action => action.type === type).length
const takeAlerts = () => {
  const alerts = alertQueue.getAll()
  for (const alert of alerts) alertQueue.press(alert, {text: 'OK'})
  return alerts
}
const tokenCalls = () => backend.takeCalls('ExternalAccess')
const refuse = (StatusMessage: string, more = {}) => ({path: 'ExternalAccess', body: {Status: 'Refused', StatusMessage}, ...more})

const ida = actions.validateSubscriptionSuccess({
  subscriptionID: 4201,
  subscriptionReference: 'Q-4201',
  paymentMethod: EPaymentMethod.SUBSCRIPTION,
  authenticationProvider: EAuthenticationProvider.OPENID_CONNECT,
  email: 'ida@quillet.invalid',
})

const refusedToken = {tokenName: 'comments', token: null, statusMessage: 'E24'}

/** Requests tokens and resolves with those passed to the callback. */
const ask = (request: Partial<actions.TokenRequest> = {}) =>
  new Promise<InternalToken[]>((successCallback, reject) => {
    const errorCallback = (error: unknown, stored?: InternalToken[]) => reject(Object.assign(error as Error, {stored}))
    const usual = {
      tokenResource: news,
      requestedTokenName: 'newsContent',
      tryStoredTokensFirst: true,
      forceBackendToRefresh: false,
    }
    void Store.dispatch(actions.fetchTokensStart({...usual, ...request, successCallback, errorCallback}))
  })

const signIn = async () => {
  await Store.dispatch(ida)
  await vi.waitFor(() => expect(Object.keys(selectTokens(state()))).toHaveLength(2))
  await vi.waitFor(() => expect(state().userInfo.session.isLoading).toBe(false))
  await backend.takeCalls()
}

beforeAll(async () => {
  backend = await startBackend()
  vi.spyOn(ConnectivityListener, 'isInternetAccessible').mockReturnValue(true)
  dispatched = (await startStore({flow: userSessionRootFlow})).actions
  receiveEvents(event => void reported.push(event))
})
beforeEach(async () => {
  await backend.setFaults()
  await Store.dispatch(actions.logout())
  await SessionManager.open()
  await backend.takeCalls()
  takeAlerts()
  dispatched.length = 0
  reported.length = 0
  announced.length = 0
})
afterAll(() => backend.close())

test('logs in with a password, opens a new session and fetches the tokens', async () => {
  await backend.setFaults({
    path: 'Validate_Subscription',
    body: {Status: 'Succes', SubscriptionID: 4201, SubscriptionReference: 4201},
  })
  await Store.dispatch(actions.validateSubscriptionStart({email: 'ida@quillet.invalid', password: 'night train'}))
  await vi.waitFor(() => expect(Object.keys(selectTokens(state()))).toEqual([news, 'ZKM/puzzles']))
  expect(selectSubscriptionReference(state())).toBe('4201')
  expect([selectLoggedIn(state()), selectEmail(state())]).toEqual([true, 'ida@quillet.invalid'])
  await vi.waitFor(() => expect(getUserSystemInfoValue()).toMatchObject({loggedIn: true}))
  await vi.waitFor(async () => expect(count('FETCH_SESSION_SUCCESS')).toBe(1))
  expect(reported).toContain('AUTHENTICATED')
  expect(announced).toEqual(['Signed in'])

  await Store.dispatch(actions.logout())
  expect([selectLoggedIn(state()), selectTokens(state())]).toEqual([false, {}])
  expect(getUserSystemInfoValue()).toMatchObject({loggedIn: false})
  await vi.waitFor(() => expect(count('DELETE_SAVE_CREDENTIALS')).toBe(1))
})

test('notifies the publisher’s web pages of a login only after it has been stored', async () => {
  const writes: (() => void)[] = []
  const flush = vi.spyOn(Store, 'flushPersistor').mockImplementation(() => new Promise(resolve => writes.push(resolve)))
  const isTold = () => getUserSystemInfoValue().loggedIn
  await Store.dispatch(ida)
  expect(isTold()).toBe(false)
  writes.shift()!()
  await vi.waitFor(() => expect(isTold()).toBe(true))

  await Store.dispatch(ida)
  await Store.dispatch(actions.logout())
  for (const end of writes) end()
  await new Promise(resolve => setTimeout(resolve))
  expect(isTold()).toBe(false)
  flush.mockRestore()
})

test.each([
  [{Status: 'Refused', StatusMessage: 'E7'}, {code: 'E02006'}, 'LOGIN_DETAILS_VALIDATION_FAILED'],
  [
    {Status: 'Refused', StatusMessage: 'E5', CustomStatusMessage: 'Ring us'},
    {code: 'E02004', customMessage: 'Ring us'},
    'AUTHENTICATION_FAILED',
  ],
  [{Status: 'Refused', StatusMessage: 'E99'}, {code: 'E02009', message: 'E99'}, 'AUTHENTICATION_FAILED'],
  [{Status: 'Refused'}, {code: 'E02010'}, undefined],
  [undefined, {code: 'E02011'}, undefined],
])('stores the error but not the password after the login response %j', async (body, error, event) => {
  await backend.setFaults({path: 'Validate_Subscription', ...(body ? {body} : {status: 500}), times: 0})
  await Store.dispatch(actions.validateSubscriptionStart({email: 'ida@quillet.invalid', password: 'secret-word'}))
  await vi.waitFor(() => expect(state().userInfo.subscription.error).toMatchObject(error))
  expect(reported).toEqual(event ? [event] : [])
  expect(JSON.stringify(state())).not.toMatch(/secret-word/)
})

test('uses stored tokens, unless they expire soon or the caller forces a refresh', async () => {
  await signIn()
  const [token] = await ask()
  expect(await tokenCalls()).toEqual([])
  await ask({tryStoredTokensFirst: false, forceBackendToRefresh: true})
  expect(await tokenCalls()).toMatchObject([{body: {ForceRefresh: true, SubscriptionId: 4201}}])

  const expiring = {...token!, expiresInSeconds: Date.now() / 1000 + 1799}
  await Store.dispatch(actions.fetchTokensSuccess({tokenResource: news, tokens: [{...token!, expiresInSeconds: null}, expiring]}))
  await ask()
  expect(await tokenCalls()).toHaveLength(1)
})

test.each([
  ['TokenName', 'newsContent'],
  ['TokenName', undefined],
  ['Token', 'newsContent'],
])('does not reuse a stored token if %s was missing in the response (requested token: %s)', async (field, requestedTokenName) => {
  await signIn()
  const token = {TokenName: 'newsContent', Token: 'abc', ExpiresIn: null, Status: 'SUCCESS', StatusMessage: ''}
  await backend.setFaults({path: 'ExternalAccess', body: {Status: 'SUCCESS', Tokens: [{...token, [field]: undefined}]}})
  await ask({tryStoredTokensFirst: false})
  expect(await ask({requestedTokenName})).toMatchObject([{tokenName: 'newsContent', token: expect.any(String)}, refusedToken])
})

test('requests a refused token again without affecting the other tokens', async () => {
  await signIn()
  const refused = {requestedTokenName: 'comments'}
  await ask(refused)
  expect(await tokenCalls()).toHaveLength(1)
  await backend.setFaults({path: 'ExternalAccess', status: 500, times: 0})
  await expect(ask(refused)).rejects.toMatchObject({code: 'D06005'})
  await backend.takeCalls()
  expect(await ask()).toMatchObject([{tokenName: 'newsContent'}, refusedToken])
  expect(await tokenCalls()).toEqual([])
})

test('shares one request between concurrent token requests for the same resource', async () => {
  await signIn()
  const fresh = {tryStoredTokensFirst: false}
  const answers = await Promise.all([ask(fresh), ask(fresh), ask({...fresh, tokenResource: 'ZKM/puzzles'})])
  expect(answers.map(([token]) => token?.tokenName)).toEqual(['newsContent', 'newsContent', 'puzzles'])
  expect(await tokenCalls()).toHaveLength(2)
})

test('sends separate token requests for different users', async () => {
  const userId = SessionManager.getUserId()!
  await Promise.all([4201, 4202, 4202].map(subscriptionId => fetchAllTokensForResourceFromBE(news, userId, subscriptionId)))
  const asked = (await tokenCalls()).map(({body}) => body.SubscriptionId)
  expect(asked.sort()).toEqual([4201, 4202])
})

test('logs the user out with a single alert if several token requests are refused', async () => {
  await signIn()
  await backend.setFaults(refuse('E21', {times: 0}))
  await Store.dispatch(actions.prefetchTokensStart({tryStoredTokensFirst: false}))
  await vi.waitFor(() => expect(selectLoggedIn(state())).toBe(false))
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(takeAlerts()).toHaveLength(1)
})

test.each([
  ['two session errors', refuse('E1', {times: 2}), {code: 'D06004', error: {code: 'E09001'}}],
  ['a refusal because of missing permissions', refuse('E24'), {code: 'E09012'}],
  [
    'an HTTP error',
    {path: 'ExternalAccess', status: 500, times: 0},
    {code: 'D06005', stored: [{tokenName: 'newsContent'}, refusedToken]},
  ],
  ['a missing response', {path: 'ExternalAccess', status: 0, times: 0}, {code: 'E09000'}],
])('removes the tokens but keeps the user logged in after %s', async (_case, fault, error) => {
  await signIn()
  await backend.setFaults(fault)
  await expect(ask({tryStoredTokensFirst: false})).rejects.toMatchObject(error)
  expect([selectLoggedIn(state()), selectTokens(state())[news]]).toEqual([true, []])
})

test('requests tokens again with a new session if the current one has ended', async () => {
  await signIn()
  await fetch(`${backend.url}sandbox/sessions`, {method: 'DELETE'})
  const [UserID, began] = [777, Date.now() + 1]
  const SessionInfo = {SessionId: `${UserID}-${began}-next`, UserId: UserID}
  await backend.setFaults({path: 'OpenSession', body: {SessionInfo, UserData: {UserID}}})
  expect(await ask({tryStoredTokensFirst: false})).toMatchObject([{tokenName: 'newsContent', status: 'SUCCESS'}, refusedToken])
  const calls = await backend.takeCalls()
  expect(calls.map(({path}) => path.split('/')[2])).toEqual(['Token', 'Session', 'Token'])
})

test('discards tokens that are received after a logout', async () => {
  await signIn()
  const request = delayRequest('ExternalAccess')
  const late = ask({tryStoredTokensFirst: false})
  await request.isSent
  await Store.dispatch(actions.logout())
  request.release()
  await expect(late).rejects.toSatisfy(isStaleResponse)
  await new Promise(resolve => setTimeout(resolve, 80))
  expect(selectTokens(state())).toEqual({})
  expect([count('LOGOUT'), reported]).toEqual([1, []])
})

test('rejects token requests of guests without showing an alert', async () => {
  await expect(ask()).rejects.toMatchObject({code: 'D06003', error: undefined})
  expect([count('LOGOUT'), reported, await tokenCalls()]).toEqual([1, ['AUTOMATIC_LOG_OUT'], []])
  expect(takeAlerts()).toEqual([])
})

test.each([
  ['successful', {}],
  ['refused', {body: {Status: 'Refused', StatusMessage: 'E7'}}],
])('ignores the response to a %s login after a full reset', async (_case, answer) => {
  await backend.setFaults({path: 'Validate_Subscription', ...answer})
  const request = delayRequest('Validate_Subscription')
  await Store.dispatch(actions.validateSubscriptionStart({email: 'ida@quillet.invalid', password: 'night train'}))
  await request.isSent
  await Store.dispatch(reset())
  request.release()
  await new Promise(resolve => setTimeout(resolve, 100))
  expect([selectLoggedIn(state()), state().userInfo.subscription, takeAlerts()]).toEqual([false, {}, []])
})
