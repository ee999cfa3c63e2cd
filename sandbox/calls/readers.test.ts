/*
 * Runs one sandbox for all tests and checks how a demo reader gets access: by the sign-in call, by
 * an access token and through the login page. A single session is opened first, because the calls
 * are refused without its ids. The token test chains three steps: the sign-in returns a
 * subscription id, this id buys a token, and the token opens the rest of an article.
 */
import {afterAll, beforeAll, expect, test} from 'vitest'

import {startSandbox, type Sandbox} from '#sandbox/server'

import {createBackendClient} from './backend-client'

let sandbox: Sandbox
let backend: ReturnType<typeof createBackendClient>
let session: {UserId: number; SessionId: string}

beforeAll(async () => {
  sandbox = await startSandbox({linkPrefix: 'orbabcabx://'})
  backend = createBackendClient(sandbox)
  const {body} = await backend.openSession()
  session = {UserId: body.SessionInfo.UserId, SessionId: body.SessionInfo.SessionId}
})
afterAll(() => sandbox.close())

const signIn = async (Email: string, Password: string) => {
  const facts = {DownloadToken: '', SubscriptionType: 'ZKQ', AuthenticationProvider: 'EMAIL_PASSWORD', ForceRefresh: true}
  return (await backend.inSession('Validate_Subscription', {...session, ...facts, Email, Password})).body
}
/**
 * Returns the first token, or the whole reply if there is no token list. This lets the same helper
 * show both kinds of refusal: E24 stands inside a token item, while E20 replaces the list.
 */
const fetchToken = async (SubscriptionId: number) => {
  const path = 'Token/TokenService.svc/json/ExternalAccess/v2/ZKM/newsContent'
  const {body} = await backend.call(path, {...session, SubscriptionId, ForceRefresh: false})
  return body.Tokens?.[0] ?? body
}
const readOn = async (token: string) =>
  (await fetch(`${sandbox.url}site/read/night-trains/rest`, {headers: {Authorization: `Bearer ${token}`}})).status

test.each([
  ['ida@quillet.invalid', 'wrong', 'E7'],
  ['nobody@quillet.invalid', 'night train', 'E6'],
  ['', '', 'E26'],
  ['e21@quillet.invalid', 'x', 'E21'],
])('signing in as "%s" with the password "%s" fails with the error code %s', async (email, password, refusal) => {
  expect(await signIn(email, password)).toEqual({Status: 'Refused', StatusMessage: refusal})
})

test('a subscriber’s token gives access to the rest of an article until it expires', async () => {
  const {SubscriptionID} = await signIn('ida@quillet.invalid', 'night train')
  const {Token} = await fetchToken(SubscriptionID)
  // The token contains the subscription id as plain text. Changing 4201 to 4202 in it must make it
  // invalid, although 4202 is also an existing reader.
  expect([await readOn(Token), await readOn(Token.replace('4201', '4202'))]).toEqual([200, 401])
  // Lets the clock move on, so that the token is not issued in the same millisecond in which all
  // tokens are ended.
  await new Promise(resolve => setTimeout(resolve, 2))
  await fetch(`${sandbox.url}sandbox/tokens`, {method: 'DELETE'})
  expect(await readOn(Token)).toBe(401)
  expect(await fetchToken(4202)).toMatchObject({Token: '', Status: 'REFUSED', StatusMessage: 'E24'})
  expect(await fetchToken(1)).toMatchObject({StatusMessage: 'E20'})
})

test('the login page redirects to the app after a successful login, and shows an error otherwise', async () => {
  const query = {
    user_id: String(session.UserId),
    session_id: session.SessionId,
    journey_id: 'j1',
    device: 'phone',
    sign_up: 'false',
  }
  const {Uri} = (await backend.call(`oidc/new?${new URLSearchParams(query)}`)).body
  // Redirects are not followed, because the target has the app's own link scheme, which fetch
  // cannot load. The test reads the location header instead.
  const post = (email: string, password: string) =>
    fetch(Uri, {method: 'POST', redirect: 'manual', body: new URLSearchParams({email, password})})
  const refused = await post('ida@quillet.invalid', '"><b>')
  expect([refused.status, await refused.text()]).toEqual([422, expect.stringContaining('The password is incorrect')])
  const link = (await post('ida@quillet.invalid', 'night train')).headers.get('location')
  // The scheme is the link prefix that was passed to startSandbox, and journey_id comes back
  // unchanged from the query above.
  expect(link).toMatch(/^orbabcabx:\/\/login\?subscription_id=4201&.*journey_id=j1$/)
  // Not every refusal is shown on the page: E5 is reported to the app by a redirect, as a
  // successful login is.
  expect((await post('e5@quillet.invalid', '')).headers.get('location')).toContain('error=E5')
})
