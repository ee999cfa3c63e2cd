/*
 * Runs the page request handlers against a test backend and the app's store, and checks the
 * messages that a page gets back. `ask` passes a request straight to its handler in
 * `pageRequests`, and a stub web view collects the responses in `sent`. Token responses arrive
 * asynchronously, so `answered` polls `sent` until a matching message is there. The tests share
 * one backend, store and session: the hook before each test signs the user out and empties `sent`,
 * while a test that changes `config` sets it back itself.
 */
import {all} from 'redux-saga/effects'
import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {delayRequest, startBackend, startStore} from '#/backend/backend-fixture'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {externalAuthFlow} from '#/backend/login/external/external-auth-flow'
import {asyncOpenSession} from '#/backend/session/async-open-session'
import {logout, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {config} from '#/core/config/config'
import * as navigation from '#/core/navigation/navigation-service'
import {Store} from '#/core/store/store'
import {loginCallbacksFlow} from '#/downloads/edition/login-callbacks'
import {browserWindow} from '#/platform/browser.node'
import {shareSheet} from '#/platform/share.node'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'
import {ExternalWebContentWebViewService as service} from '#/web-content/bridge/web-view-service'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {pageRequests} from './page-requests'

const own = 'https://www.thequillet.example/'
const navigate = vi.spyOn(navigation, 'navigate').mockReturnValue(undefined)
const sent: ExternalWebContentMessage[] = []
/**
 * Grows by two minutes per error case, because the time of the last restart is kept in a module
 * variable of `token-request.ts` and outlives a single test.
 */
let laterTime = Date.now()
let backend: Awaited<ReturnType<typeof startBackend>>

/**
 * Returns the handler's result, so that the sharing tests can await it. The ID is `r` for every
 * request, which means that responses to two requests can't be told apart by ID.
 */
const ask = (type: keyof typeof pageRequests, payload: unknown, source = own, moduleKey = 'liveNews') =>
  pageRequests[type]({id: 'r', type, payload, version: '1.0', timestamp: 1}, moduleKey, source)
/**
 * Ignores additional fields and matches a message at any position in `sent`. A test that repeats a
 * request must empty `sent` first, or the old response would match.
 */
const answered = (type: string, payload: object) =>
  vi.waitFor(() => expect(sent).toContainEqual(expect.objectContaining({type, payload: expect.objectContaining(payload)})))
const signIn = (subscriptionID = 4201) =>
  Store.dispatch(validateSubscriptionSuccess({subscriptionID, subscriptionReference: 'Q', email: 'a@b.invalid'}))

beforeAll(async () => {
  vi.spyOn(ConnectivityListener, 'isInternetAccessible').mockReturnValue(true)
  backend = await startBackend()
  await startStore({
    flow: function* () {
      // `all` runs the flows side by side. If they were yielded one after the other, a flow that
      // keeps running would hold back the next.
      yield all([userSessionRootFlow(), externalAuthFlow(), loginCallbacksFlow()])
    },
  })
  await asyncOpenSession(true)
})
beforeEach(async () => {
  // Without arguments, no fault from the previous test stays active.
  await backend.setFaults()
  // The logout comes before the records are emptied, so that nothing it triggers counts towards
  // the test.
  await Store.dispatch(logout())
  sent.length = 0
  navigate.mockClear()
  const callWebviewFunction = (message: ExternalWebContentMessage) => void sent.push(message)
  // `other` needs a web view too. Otherwise the service would drop the error response that the
  // test for a module without tokens waits for.
  for (const key of ['liveNews', 'other']) service.setWebViewRef({callWebviewFunction} as never, key)
})
afterAll(() => backend.close())

test('sends the requested token to the page if the user has a subscription', async () => {
  await signIn()
  // The response type mirrors the request type: `REQUEST_TOKEN` is answered with `RESPONSE_TOKEN`,
  // but `TOKEN_REQUEST` with `TOKEN_RESPONSE`.
  ask('REQUEST_TOKEN', {type: 'newsContent', state: 'NEW'})
  await answered('RESPONSE_TOKEN', {message: 'SUCCESS', requestId: 'r', token: expect.stringContaining('newsContent.4201')})
})

const down = {path: 'ExternalAccess', times: 0}
const refusedWith = (StatusMessage: string) => ({...down, body: {Status: 'Refused', StatusMessage}})

// The columns are the case, the backend fault, the token name, the module, the expected message
// and the effect on open modules. Temporary errors leave the modules open, and permanent ones
// restart them.
test.each<[string, object | undefined, string, string, string, 'stays' | 'restarts']>([
  ['the backend fails', {...down, status: 500}, 'newsContent', 'liveNews', 'BACKEND_NOT_REACHABLE', 'stays'],
  ['the backend is unreachable', {...down, status: 0}, 'newsContent', 'liveNews', 'UNKNOWN_ERROR', 'stays'],
  ['the token service reports an error', refusedWith('E2'), 'newsContent', 'liveNews', 'SERVICE_ERROR', 'stays'],
  ['the user has no subscription', refusedWith('E24'), 'newsContent', 'liveNews', 'NOT_AUTHORISED', 'restarts'],
  ['the token is unknown', undefined, 'gold', 'liveNews', 'NO_SUCH_TOKEN', 'restarts'],
  ['the module has no tokens', undefined, 'newsContent', 'other', 'Token requested for unknown resource', 'restarts'],
])('responds to a token request with an error if %s', async (_case, fault, type, moduleKey, message, outcome) => {
  const {startNewSession} = useExternalWebContentSessionStore.getState()
  // A restart resets the sessions of all modules, so `liveNews` also closes if the request came
  // from `other`.
  const isOpen = () => useExternalWebContentSessionStore.getState().modules.liveNews !== undefined
  const request = async () => {
    // Opens the session again, since the previous request may have closed it.
    startNewSession('liveNews', `${own}story`)
    sent.length = 0
    ask('TOKEN_REQUEST', {type, state: 'REFRESH'}, own, moduleKey)
    await answered('TOKEN_RESPONSE', {message, requestId: 'r'})
    // Matches the delay between the error response and the restart, so a due restart has happened
    // when `request` returns.
    vi.advanceTimersByTime(500)
  }
  await signIn()
  await backend.setFaults(...((fault ? [fault] : []) as never[]))
  // `Date` is faked as well, because the restart limit compares `Date.now()` with the last
  // restart. The step of 120 seconds exceeds the limit of 60, so the first request of each case
  // may restart the modules.
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date'], now: (laterTime += 120_000)})
  await request()
  expect(isOpen()).toBe(outcome === 'stays')
  // Modules (tabs with a website) restart at most once a minute. Otherwise, a page that requests the token while it loads would
  // restart forever.
  await request()
  expect(isOpen()).toBe(true)
  vi.useRealTimers()
})

test('responds with an error if the backend rejects the token request', async () => {
  // No fault is set here: the backend refuses the token because of this subscription ID.
  await signIn(4202)
  ask('TOKEN_REQUEST', {type: 'newsContent', state: 'REFRESH'})
  await answered('TOKEN_RESPONSE', {message: 'NOT_AUTHORISED', requestId: 'r'})
})

test('does not open the login page if the user signs out during a token request', async () => {
  await signIn()
  const request = delayRequest('ExternalAccess')
  browserWindow.opened.length = 0
  ask('TOKEN_REQUEST', {type: 'newsContent', state: 'REFRESH'})
  // Makes sure that the logout falls between the request and its response.
  await request.isSent
  await Store.dispatch(logout())
  request.release()
  await answered('TOKEN_RESPONSE', {message: 'NOT_AUTHENTICATED', requestId: 'r'})
  // There is no event to wait for if nothing happens, so this leaves some time in which a login
  // page could open.
  await new Promise(resolve => setTimeout(resolve, 20))
  // A single message also rules out `WEBVIEW_NOT_IN_VIEW`, which is sent before a login.
  expect([browserWindow.opened, sent.length]).toEqual([[], 1])
})

test('opens the publisher’s login page only once for two token requests', async () => {
  let signInThere = () => {}
  // The login stays pending until the test calls `signInThere`, so both token requests are made
  // while no user is signed in.
  browserWindow.onAuthenticate = url =>
    new Promise(resolve => {
      // The journey ID is taken from the opened URL and returned in the callback URL.
      const facts = {subscription_id: '4201', subscription_reference: 'Q', journey_id: new URL(url).searchParams.get('journey')!}
      signInThere = () => resolve({type: 'success', url: `orbzkmzkq://login?${new URLSearchParams(facts)}`})
    })
  browserWindow.opened.length = 0
  ask('TOKEN_REQUEST', {type: 'newsContent', state: 'REFRESH'})
  ask('TOKEN_REQUEST', {type: 'newsContent', state: 'REFRESH'})
  await answered('WEBVIEW_NOT_IN_VIEW', {requestId: 'r'})
  await vi.waitFor(() => expect(browserWindow.opened).toHaveLength(1))
  signInThere()
  await answered('TOKEN_RESPONSE', {message: 'SUCCESS', requestId: 'r'})
  expect([browserWindow.opened.length, navigate.mock.calls]).toEqual([1, []])
})

test('opens the app’s own login form if the publisher has no login page', async () => {
  config.externalAuth.signInEnabled = false
  ask('TOKEN_REQUEST', {type: 'newsContent', state: 'REFRESH'})
  await answered('WEBVIEW_NOT_IN_VIEW', {requestId: 'r'})
  const [route, params] = navigate.mock.lastCall!
  expect(route).toBe('Login')
  await signIn()
  config.externalAuth.signInEnabled = true
  // `navigate` is a stub, so no login form exists that could dispatch this action. It repeats the
  // token request, this time without trying stored tokens first.
  await Store.dispatch(params!.successCallbackPayload as never)
  await answered('TOKEN_RESPONSE', {message: 'SUCCESS', requestId: 'r'})
})

test.each(['TOKEN_REQUEST', 'LOGIN_REQUEST', 'LIST_KEYS_REQUEST'] as const)('rejects a %s from another site', async type => {
  // With a signed-in user, the rejection can only be due to the site.
  await signIn()
  ask(type, {type: 'newsContent', prompt: 'login'}, 'https://evil.example/')
  // `LIST_KEYS_REQUEST` becomes `LIST_KEYS_RESPONSE`, for example. The empty string is never used,
  // as all three types end in `REQUEST`.
  await answered(type.endsWith('REQUEST') ? type.replace('REQUEST', 'RESPONSE') : '', {
    message: 'NOT_AUTHORISED',
    requestId: 'r',
  })
})

test('a page can open the login only while no user is signed in', async () => {
  const dispatch = vi.spyOn(Store, 'dispatch')
  ask('LOGIN_REQUEST', {})
  expect(dispatch).toHaveBeenLastCalledWith(expect.objectContaining({type: 'OPENID_CONNECT_AUTHENTICATION', payload: 'SIGN_UP'}))
  config.externalAuth.signInEnabled = false
  ask('LOGIN_REQUEST', {prompt: 'login'})
  expect(navigate).toHaveBeenCalledExactlyOnceWith('Login')
  await signIn()
  ask('LOGIN_REQUEST', {prompt: 'login'})
  // The count is still one, so the request of the signed-in user has opened nothing.
  expect(navigate).toHaveBeenCalledOnce()
  config.externalAuth.signInEnabled = true
  // The page receives `SUCCESS` for all three requests, whether or not a login was opened.
  expect(sent.map(({payload}) => payload)).toEqual(Array(3).fill({requestId: 'r', message: 'SUCCESS'}))
  dispatch.mockRestore()
})

test('a page can share a URL and an image, but no local files', async () => {
  // The slash in the file name is expected to become a space, so that the name can't act as a
  // path.
  const image = {filename: '../a.png', dataURI: 'data:image/png;base64,AA=='}
  await ask('DISPLAY_SHARING_DIALOG', {url: own, title: 'T', message: 'M', image})
  expect(shareSheet.opened.at(-1)).toMatchObject({
    title: 'T',
    message: `M\n\n${own}`,
    urls: [image.dataURI],
    fileNames: ['.. a.png'],
  })
  // Only the image is left out. The URL is still shared, which is why the second response is
  // `SUCCESS`.
  await ask('DISPLAY_SHARING_DIALOG', {url: own, image: {...image, dataURI: 'file:///data/secret'}})
  expect(shareSheet.opened.at(-1)?.urls).toBeUndefined()
  // Without a URL there is nothing to share, so the third response is `ERROR`.
  await ask('DISPLAY_SHARING_DIALOG', {title: 'T'})
  expect(sent.map(({payload}) => (payload as {message: string}).message)).toEqual(['SUCCESS', 'SUCCESS', 'ERROR'])
})
