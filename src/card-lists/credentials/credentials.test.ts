import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {delayRequest, startBackend, startStore} from '#/backend/backend-fixture'
import type {ExternalCard, ExternalCardCredential} from '#/backend/card-lists/card-list.types'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {TError} from '#/backend/errors/coded-error'
import {SessionManager} from '#/backend/session/session-manager'
import {EAuthenticationProvider, EPaymentMethod} from '#/backend/user/user-enums'
import {logout, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {isInternetAccessible} from '#/core/device/connection-info'
import {provide} from '#/core/extension-points'
import {registerNavigationContainer} from '#/core/navigation/container'
import {getScreen} from '#/core/navigation/get-screen'
import {reset} from '#/core/store/root-actions'
import {stateChangedInOtherWindow} from '#/core/store/shared-state'
import {type StoredState, stateLoaded} from '#/core/store/state-loaded'
import {Store} from '#/core/store/store'
import {alertQueue} from '#/platform/alert-queue'

import {processAllCredentialsTypes} from './apply-credentials'
import {cardListSlice, continueOpenSubCardLists, saveCredentials, selectCredentials, type WithCardList} from './credentials-slice'
import {handleCardListsEndpointError} from './failures'
import {openWithCredentials} from './open-with-credentials'
import {cardListFlow} from './sign-in-flows'

const now = () => Math.floor(Date.now() / 1000)
const LETTERS = 'card-credentials/letters'

let backend: Awaited<ReturnType<typeof startBackend>>
/** Routes of the open editions. */
let routes: {name: string}[] = []
provide(getScreen, () => ({load: () => Promise.reject(new Error('Not drawn')), isFull: true, shows: 'edition'})).register()
let actions: {type: string; payload?: unknown}[]
const navigate = vi.fn()
const open = vi.fn(async (..._credentials: unknown[]) => undefined)
const isOnline = vi.spyOn(ConnectivityListener, 'isInternetAccessible')
provide(isInternetAccessible, () => ConnectivityListener.isInternetAccessible()).register()

const stored = () => selectCredentials(Store.getState<WithCardList>()!)
const cardWith = (credentials?: ExternalCardCredential[], url = 'https://a.test/{TOKEN}/{token}'): ExternalCard => ({
  linkedContent: {url, credentials},
})
const takeAlerts = () => {
  const alerts = alertQueue.getAll()
  for (const alert of alerts) alertQueue.press(alert, {text: 'OK'})
  return alerts.length
}
const signIn = (subscriptionID = 4201) =>
  Store.dispatch(
    validateSubscriptionSuccess({
      subscriptionID,
      subscriptionReference: `Q-${subscriptionID}`,
      paymentMethod: EPaymentMethod.SUBSCRIPTION,
      authenticationProvider: EAuthenticationProvider.OPENID_CONNECT,
      email: 'ida@quillet.invalid',
    }),
  )
const openLetters = () => openWithCredentials(cardWith([{type: 'credentials', url: LETTERS}]), open)
async function changeUser() {
  await Store.dispatch(logout())
  await signIn(4202)
}

beforeAll(async () => {
  backend = await startBackend()
  actions = (await startStore({flow: cardListFlow, slices: [cardListSlice]})).actions
  const [getRootState, getCurrentRoute] = [() => ({routes}), () => undefined]
  registerNavigationContainer({isReady: () => true, getRootState, getCurrentRoute, navigate, reset: vi.fn()})
})
beforeEach(async () => {
  isOnline.mockReturnValue(true)
  routes = []
  await backend.setFaults()
  await Store.dispatch(reset())
  await SessionManager.open()
  await signIn()
  await backend.takeCalls()
  takeAlerts()
  actions.length = 0
  navigate.mockClear()
  open.mockReset()
})
afterAll(() => backend.close())

test('combines several credentials of a card in the order in which they are listed', () => {
  const entries = [
    {type: 'USERagentAppend', secret: 'one'},
    {type: 'userAgentAppend', secret: '/two'},
    {type: 'authorizationHeader', secret: 'Bearer'},
    {type: 'AuthorizationHeader', secret: 'x'},
    {type: 'urlPatternReplace', secret: "$&$'"},
  ]
  expect(processAllCredentialsTypes(cardWith(), entries)).toEqual({
    url: "https://a.test/$&$'/{token}",
    userAgent: 'one/two',
    authorizationHeader: 'Bearer x',
  })
})

test.each([undefined, '', 'Bearer x\r\nHost: b.test'])(
  'doesn’t open a card if the secret of its credentials is %j',
  async secret => {
    await openWithCredentials(cardWith([{type: 'authorizationHeader', secret}]), open)
    expect([open.mock.calls.length, takeAlerts()]).toEqual([0, 1])
  },
)

test('requests the credentials of an endpoint only once while they are valid', async () => {
  await openLetters()
  expect(open).toHaveBeenLastCalledWith(expect.any(String), 'QuilletLetters/1', expect.stringMatching(/^Bearer letters\.4201/))
  const first = stored()
  await openLetters()
  expect(stored()).toEqual(first)
  expect(await backend.takeCalls('card-credentials')).toHaveLength(1)

  await openWithCredentials(cardWith([{type: 'credentials', url: 'card-credentials/pass'}]), open)
  expect(open).toHaveBeenLastCalledWith(expect.stringContaining('/letters.4201'), undefined, undefined)
  expect(await backend.takeCalls('card-credentials')).toHaveLength(1)
})

test.each([
  ['have just expired', () => ({expiresIn: now()})],
  ['have no expiry date', () => ({expiresIn: undefined})],
  ['were requested before the user signed in', () => ({subscriptionId: 0})],
  ['were stored by a release that didn’t store the subscription', () => ({subscriptionId: undefined})],
])('fetches new credentials if the stored ones %s', async (_case, getDifference) => {
  const valid = {type: 'userAgentAppend', secret: 'old', source: LETTERS, subscriptionId: 4201, expiresIn: now() + 60}
  await Store.dispatch(saveCredentials([{...valid, ...getDifference()}]))
  await openLetters()
  expect(open).toHaveBeenLastCalledWith(expect.any(String), 'QuilletLetters/1', expect.any(String))
})

test('reuses the stored credentials of an endpoint only if none of them has expired', async () => {
  const [token, userAgent] = [
    {type: 'urlPatternReplace', secret: 'old', source: LETTERS, subscriptionId: 4201, expiresIn: now() + 60},
    {type: 'userAgentAppend', secret: 'old', source: LETTERS, subscriptionId: 4201},
  ]
  await Store.dispatch(saveCredentials([token, userAgent]))
  await openLetters()
  expect(open).toHaveBeenLastCalledWith('https://a.test/old/{token}', 'old', undefined)
  await Store.dispatch(saveCredentials([token, {...userAgent, expiresIn: now() - 1}]))
  await openLetters()
  expect(open).toHaveBeenLastCalledWith(expect.not.stringContaining('old'), 'QuilletLetters/1', expect.any(String))
})

test.each([
  ['this window', openLetters, changeUser],
  ['another window', changeUser, openLetters],
])(
  'a user without a subscription can’t use credentials that %s has fetched for the previous user',
  async (_case, changeHere, changeElsewhere) => {
    const before = Store.getState<StoredState>()!
    await changeElsewhere()
    const now = Store.getState<StoredState>()!
    // Both windows start with the same state.
    await Store.dispatch(stateLoaded({state: before}))
    await changeHere()
    await Store.dispatch(stateChangedInOtherWindow({syncedState: before, fileBefore: before, fileNow: now}))
    open.mockClear()
    await openLetters()
    expect([open.mock.calls, takeAlerts()]).toEqual([[], 1])
  },
)

test('deletes the stored credentials on logout, on reset, and when a card without credentials is opened', async () => {
  const keep = () => Store.dispatch(saveCredentials([{type: 'userAgentAppend', secret: 'kept'}]))
  for (const forget of [
    () => openWithCredentials(cardWith(), open),
    () => Store.dispatch(logout()),
    () => Store.dispatch(reset()),
  ]) {
    await keep()
    expect(stored()).toHaveLength(1)
    await forget()
    expect(stored()).toEqual([])
  }
  expect(open).toHaveBeenCalledWith('https://a.test/{TOKEN}/{token}', undefined, undefined)
})

test.each([
  ['a coded error', new TError('E04001'), 1],
  ['any other error', new Error('no page'), 0],
])('deletes the credentials if opening the card fails with %s', async (_case, error, alerts) => {
  open.mockRejectedValue(error)
  await openWithCredentials(cardWith([{type: 'userAgentAppend', secret: 'kept'}]), open)
  expect([stored(), takeAlerts()]).toEqual([[], alerts])
})

test('shows an error instead of opening a card while offline', async () => {
  isOnline.mockReturnValue(false)
  await openWithCredentials(cardWith(), open)
  expect([open.mock.calls.length, takeAlerts()]).toEqual([0, 1])
})

test.each([
  {code: 'E5', isSignedOut: true, alerts: 1, asksToSignIn: true},
  {code: 'E29', isSignedOut: false, alerts: 0, asksToSignIn: true},
  {code: 'E24', isSignedOut: false, alerts: 1, asksToSignIn: false},
])(
  'prompts the user to sign in when the credentials of a card are rejected with the error $code: $asksToSignIn',
  async ({code, isSignedOut, alerts, asksToSignIn}) => {
    config.externalAuth.signInEnabled = false
    const card = cardWith([{type: 'credentials', url: LETTERS}])
    await backend.setFaults({path: 'card-credentials', body: {detail: code}})
    await openWithCredentials(card, open)
    expect(takeAlerts()).toBe(alerts)
    if (!asksToSignIn) return expect(navigate).not.toHaveBeenCalled()

    await vi.waitFor(() => expect(navigate).toHaveBeenCalledWith('Login', expect.anything()))
    expect(actions.some(({type}) => type === 'LOGOUT')).toBe(isSignedOut)
    const [, {successCallbackPayload}] = navigate.mock.calls[0]!
    await signIn()
    await Store.dispatch(successCallbackPayload)
    await vi.waitFor(() => expect(open).toHaveBeenCalledWith(expect.any(String), 'QuilletLetters/1', expect.any(String)))
  },
)

test.each([
  {code: 'E14003', authenticationLess: false, waiting: {logout: true}, alerts: 1},
  {code: 'E14009', authenticationLess: false, waiting: {logout: false}, alerts: 0},
  {code: 'E14003', authenticationLess: true, waiting: undefined, alerts: 1},
  {code: 'E14002', authenticationLess: false, waiting: undefined, alerts: 1},
] as const)(
  'shows $alerts alert(s) when a card list is rejected with the error $code (app without login: $authenticationLess)',
  async ({code, authenticationLess, waiting, alerts}) => {
    Object.assign(config, {authenticationLess})
    const react = vi.fn()
    const openSubCardList = vi.fn()
    handleCardListsEndpointError(new TError(code), react, openSubCardList, 'https://a.test/', 'Letters')
    Object.assign(config, {authenticationLess: false})
    expect(takeAlerts()).toBe(alerts)
    const processEndpoint = {openSubCardList, name: 'Letters', url: 'https://a.test/'}
    expect(react.mock.calls).toEqual(waiting ? [[{...waiting, processEndpoint}]] : [])
    await Store.dispatch(continueOpenSubCardLists(processEndpoint))
    expect(openSubCardList).toHaveBeenCalledWith('https://a.test/', true, 'Letters')
  },
)

test.each([
  ['a late response', {}, true],
  ['a late rejection', {body: {detail: 'E5'}}, false],
])('doesn’t open a card after %s if the user has opened an edition in the meantime', async (_case, answer, staysSignedIn) => {
  await backend.setFaults({path: LETTERS, delayMs: 30, ...answer})
  const opening = openLetters()
  routes = [{name: 'Viewer'}]
  await opening
  await new Promise(resolve => setTimeout(resolve, 20))
  expect([open.mock.calls, navigate.mock.calls]).toEqual([[], []])
  expect(selectLoggedIn(Store.getState<WithUserInfo>()!)).toBe(staysSignedIn)
})

test('doesn’t ask the user to sign in for a card that they are no longer waiting for', async () => {
  config.externalAuth.signInEnabled = false
  await backend.setFaults({path: LETTERS, body: {detail: 'E29'}})
  await openWithCredentials(cardWith([{type: 'credentials', url: LETTERS}]), open, () => false)
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(navigate).not.toHaveBeenCalled()
})

test('ignores the response to a request of the previous user', async () => {
  for (const answer of [{}, {body: {detail: 'E5'}}]) {
    await backend.setFaults({path: LETTERS, ...answer})
    const request = delayRequest(LETTERS)
    const opening = openLetters()
    await request.isSent
    await Store.dispatch(logout())
    await signIn()
    request.release()
    await opening
    await new Promise(resolve => setTimeout(resolve, 60))
    expect([open.mock.calls, stored(), takeAlerts()]).toEqual([[], [], 0])
    expect(selectLoggedIn(Store.getState<WithUserInfo>()!)).toBe(true)
  }
})
