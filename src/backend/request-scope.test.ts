import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {delayRequest, startBackend, startStore} from '#/backend/backend-fixture'
import {fetchCredentials} from '#/backend/card-lists/card-list-calls'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {getProfileValue} from '#/backend/data-service'
import {requestDownload} from '#/backend/downloads/download-authorisation'
import {getDownloadCredentials} from '#/backend/downloads/download-credentials'
import {EDownloadType} from '#/backend/downloads/download-enums'
import {TError} from '#/backend/errors/coded-error'
import {fetchAllTokensForResourceFromBE} from '#/backend/login/token-service'
import {validateSubscription} from '#/backend/login/validate-subscription'
import {isStaleResponse} from '#/backend/requests/transport-error'
import {SessionManager} from '#/backend/session/session-manager'
import {EAuthenticationProvider, EPaymentMethod, EProfileValues} from '#/backend/user/user-enums'
import {changeBrandproduct, logout, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {stateShared} from '#/core/store/shared-state'
import {Store} from '#/core/store/store'
import {alertQueue} from '#/platform/alert-queue'

import {requestFor} from './request-scope'

let backend: Awaited<ReturnType<typeof startBackend>>

const signIn = (subscriptionID: number) =>
  validateSubscriptionSuccess({
    subscriptionID,
    subscriptionReference: `Q-${subscriptionID}`,
    paymentMethod: EPaymentMethod.SUBSCRIPTION,
    authenticationProvider: EAuthenticationProvider.EMAIL,
    email: `${subscriptionID}@quillet.invalid`,
  })
const otherTitle = changeBrandproduct({value: 'ZKQ', description: 'The Quillet', category: 'Newspapers'})
const inOtherWindow = () => {
  const {title} = Store.getState<{title: {timesLeft: number}}>()!
  return stateShared({ours: {title}, before: {title}, now: {title: {timesLeft: title.timesLeft + 1}}})
}

beforeAll(async () => {
  backend = await startBackend()
  vi.spyOn(ConnectivityListener, 'isInternetAccessible').mockReturnValue(true)
  await startStore()
})
beforeEach(async () => {
  await Store.dispatch(reset())
  await Store.dispatch(signIn(4201))
  await SessionManager.open()
})
afterAll(() => backend.close())

const login = () => validateSubscription('A', 'ida@quillet.invalid', 'night train', 'x', EAuthenticationProvider.EMAIL)

test.each([
  ['tokens', 'ExternalAccess', () => fetchAllTokensForResourceFromBE('ZKM/newsContent', 1, 4201), true],
  ['card credentials', 'credentials', () => fetchCredentials(`${backend.url}zkm-zkq/credentials`, 4201), true],
  ['download permission', 'Request_Download', () => requestDownload(1, EDownloadType.MANUAL_DOWNLOAD), true],
  ['download credentials', 'GetDownloadCredentials', getDownloadCredentials, false],
  ['login', 'Validate_Subscription', login, false],
  ['regions', 'Regio', () => getProfileValue(EProfileValues.REGION), false],
])('%s: ignores responses to requests for a previous newspaper or user', async (_name, path, ask, isReaders) => {
  const body = {Status: 'Refused', StatusMessage: 'E5', detail: 'E5'}
  for (const [leaving, isOutdated] of [
    [otherTitle, true],
    [logout(), isReaders],
  ] as const) {
    for (const answer of [{}, {body}]) {
      await Store.dispatch(signIn(4201))
      await backend.setFaults({path, ...answer})
      const request = delayRequest(path)
      const outcome = ask().then(
        () => false,
        (error: unknown) => isStaleResponse(error),
      )
      await request.isSent
      await Store.dispatch(leaving)
      // Outdated requests are rejected immediately. Only the others need the response.
      if (!isOutdated) request.release()
      expect(await outcome).toBe(isOutdated)
      request.release()
    }
  }
})

test.each([
  ['another user logs in', () => signIn(4202), true],
  ['the same user logs in again', () => signIn(4201), false],
  ['all data is reset', reset, true],
  ['the backend environment changes', switchEnvironments, true],
  ['another window selects another title', inOtherWindow, true],
])('rejects a request at once when %s: %s', async (_name, leave, isGivenUp) => {
  let answer = (_text: string) => {}
  const question = requestFor('reader', () => new Promise(resolve => (answer = resolve))).catch(isStaleResponse)
  await Store.dispatch(leave())
  if (!isGivenUp) answer('Good morning')
  expect(await question).toBe(isGivenUp || 'Good morning')
})

test('still returns the response if a guest logs in during the request', async () => {
  await Store.dispatch(logout())
  const question = requestFor('reader', () => Store.dispatch(signIn(4201)).then(() => 'Good morning'))
  expect(await question).toBe('Good morning')
})

test('shows no alert for the response to an outdated request, even if other errors wrap it', async () => {
  const question = requestFor('title', () => new Promise(() => {}))
  await Store.dispatch(otherTitle)
  const error: unknown = await question.catch(reason => reason)
  new TError('E03005', new TError('D04001', error)).withAlert()
  expect(alertQueue.getAll()).toEqual([])
})
