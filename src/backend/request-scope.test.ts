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
import {stateChangedInOtherWindow} from '#/core/store/shared-state'
import {Store} from '#/core/store/store'
import {alertQueue} from '#/platform/alert-queue'

import {rejectOnChangeOf} from './request-scope'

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
  return stateChangedInOtherWindow({
    syncedState: {title},
    fileBefore: {title},
    fileNow: {title: {timesLeft: title.timesLeft + 1}},
  })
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
  ['a download permission', 'Request_Download', () => requestDownload(1, EDownloadType.MANUAL_DOWNLOAD), true],
  ['download credentials', 'GetDownloadCredentials', getDownloadCredentials, false],
  ['a login', 'Validate_Subscription', login, false],
  ['regions', 'Regio', () => getProfileValue(EProfileValues.REGION), false],
])('rejects a pending request when the user switches to another newspaper: %s', async (_name, path, ask, isReaders) => {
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
  ['another user logs in', true, () => signIn(4202)],
  ['the same user logs in again', false, () => signIn(4201)],
  ['all data is reset', true, reset],
  ['the backend environment changes', true, switchEnvironments],
  ['another window selects another newspaper', true, inOtherWindow],
])('when %s, a pending request is rejected: %s', async (_name, isRejected, leave) => {
  let answer = (_text: string) => {}
  const question = rejectOnChangeOf('newspaperOrUser', () => new Promise(resolve => (answer = resolve))).catch(isStaleResponse)
  await Store.dispatch(leave())
  if (!isRejected) answer('Good morning')
  expect(await question).toBe(isRejected || 'Good morning')
})

test('still returns the response if a guest logs in during the request', async () => {
  await Store.dispatch(logout())
  const question = rejectOnChangeOf('newspaperOrUser', () => Store.dispatch(signIn(4201)).then(() => 'Good morning'))
  expect(await question).toBe('Good morning')
})

test('shows no alert for errors that were caused by an outdated request', async () => {
  const question = rejectOnChangeOf('newspaper', () => new Promise(() => {}))
  await Store.dispatch(otherTitle)
  const error: unknown = await question.catch(reason => reason)
  new TError('E03005', new TError('D04001', error)).withAlert()
  expect(alertQueue.getAll()).toEqual([])
})
