import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {requestBookmarkedArticleList} from '#/backend/articles/marker-calls'
import {startBackend, startStore} from '#/backend/backend-fixture'
import {requestSearchArticleList} from '#/backend/articles/search-articles'
import {getCardlists} from '#/backend/card-lists/card-list-calls'
import {validateSubscription} from '#/backend/login/validate-subscription'
import {confirmDownload} from '#/backend/downloads/download-reports'
import {EConfirmDownloadStatus, EDownloadType} from '#/backend/downloads/download-enums'
import {isDateExpired, withExpiry} from '#/backend/session/session-expiry'
import {SessionManager} from '#/backend/session/session-manager'
import {getStoredSession, storeSessionData} from '#/backend/session/stored-session'
import {validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {EAuthenticationProvider} from '#/backend/user/user-enums'
import {EReadingFormat} from '#/core/config/reading-formats'
import {Store} from '#/core/store/store'
import {alertQueue} from '#/platform/alert-queue'
import {setAppState} from '#/platform/app-state.node'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'
import {keyValueStore} from '#/platform/key-value-store'
import {system} from '#/platform/links.node'
import {markerRefusals} from '#sandbox/http/problem'

let backend: Awaited<ReturnType<typeof startBackend>>
beforeAll(async () => {
  backend = await startBackend()
  await startStore()
})
beforeEach(async () => {
  SessionManager.reset()
  await backend.setFaults()
  await backend.takeCalls()
})
afterAll(() => backend.close())

const openings = () => backend.takeCalls('OpenSession/v2')

test('shares one session request between concurrent callers', async () => {
  expect(SessionManager.sessionHasExpired()).toBe(true)
  const [first, second] = await Promise.all([SessionManager.getSession(), SessionManager.getSession()])
  expect(second).toBe(first)
  expect(await SessionManager.getSession()).toBe(first)
  expect(await openings()).toMatchObject([{body: {Device: 'phone', UserId: 0, Version: '10.84.10'}}])
  expect(SessionManager.sessionHasExpired()).toBe(false)
  expect(SessionManager.getSessionId()).toBe(first.sessionInfo?.sessionId)
})

test('uses the stored session for requests during startup', async () => {
  const stored = await SessionManager.open()
  await backend.takeCalls()
  vi.resetModules()
  const {storeSessionData: store} = await import('#/backend/session/stored-session')
  await store(stored)
  const {SessionManager: afterRestart} = await import('#/backend/session/session-manager')
  const both = await Promise.all([
    afterRestart.openSessionIfRequired(async () => afterRestart.getSessionId()),
    afterRestart.getSession(),
  ])
  expect(both).toEqual([stored.sessionInfo?.sessionId, stored])
  // The restored session still counts as expired. Otherwise the app would skip startup tasks, such as fetching the profile
  // values.
  expect(afterRestart.sessionHasExpired()).toBe(true)
  afterRestart.restoreSession(stored)
  expect(afterRestart.sessionHasExpired()).toBe(false)
  expect(await openings()).toEqual([])
})

test('keeps the current session if no new session can be opened', async () => {
  const {sessionInfo} = await SessionManager.open()
  await backend.setFaults({path: 'OpenSession', status: 500, times: 0})
  const outcomes = await Promise.allSettled([SessionManager.open(), SessionManager.open()])
  expect(outcomes).toMatchObject([{reason: {code: 'D06001'}}, {reason: {code: 'D06001'}}])
  expect(SessionManager.getSessionId()).toBe(sessionInfo?.sessionId)
})

test('opens a session before a request if there is none yet', async () => {
  const call = vi.fn(async () => SessionManager.getSessionId())
  expect(await SessionManager.openSessionIfRequired(call)).toBeTruthy()
  await SessionManager.openSessionIfRequired(call)
  expect(await openings()).toHaveLength(1)

  SessionManager.reset()
  await backend.setFaults({path: 'OpenSession', status: 500, times: 0})
  call.mockClear()
  await expect(SessionManager.openSessionIfRequired(call)).rejects.toMatchObject({code: 'D06001'})
  expect(call).not.toHaveBeenCalled()
})

test('a late response does not replace a newer session', async () => {
  await backend.setFaults({path: 'OpenSession', delayMs: 100})
  const givenUp = SessionManager.open()
  SessionManager.reset()
  const newer = await SessionManager.open()
  expect(await givenUp).toBe(newer)
  expect(SessionManager.getSessionId()).toBe(newer.sessionInfo?.sessionId)
})

test('does not store an error response as a session', async () => {
  await backend.setFaults({path: 'OpenSession', status: 200, body: {Status: 'Failed'}})
  await SessionManager.open()
  expect(SessionManager.getSessionId()).toBeUndefined()
  await SessionManager.openSessionIfRequired(async () => undefined)
  expect(SessionManager.getSessionId()).toBeTruthy()
})

test.each([undefined, '', '1767225600', 'soon'])(
  'replaces the invalid expiry date %j with a date one hour from now',
  expiresIn => {
    const hour = Date.parse(withExpiry({sessionInfo: {sessionId: 1, expiresIn}}).sessionInfo!.expiresIn!) - Date.now()
    expect(Math.abs(hour - 3_600_000)).toBeLessThan(1000)
  },
)

test('treats only dates in the past as expired', () => {
  expect([undefined, 'soon', '2999-01-01', new Date(0), '2001-01-01'].map(date => isDateExpired(date))).toEqual([
    false,
    false,
    false,
    true,
    true,
  ])
})

test('encrypts the stored session, and ignores it if it is damaged', async () => {
  await storeSessionData({sessionInfo: {sessionId: 'geheim'}})
  const [key = ''] = await keyValueStore.getAllKeys()
  expect(key).toBe('ORBELZKMZKQ_stored_session')
  expect(await keyValueStore.getItem(key)).not.toContain('geheim')
  expect(await getStoredSession()).toEqual({sessionInfo: {sessionId: 'geheim'}})
  await keyValueStore.setItem(key, '{"sessionInfo":')
  expect(await getStoredSession()).toBeUndefined()
})

test('ignores the stored session of another newspaper', async () => {
  const {BRAND} = buildSettings
  await storeSessionData({sessionInfo: {sessionId: 1}})
  buildSettings.BRAND = 'ZKS'
  expect(await getStoredSession()).toBeUndefined()
  const [key = ''] = await keyValueStore.getAllKeys()
  await keyValueStore.setItem(key, JSON.stringify({sessionInfo: {sessionId: 2}}))
  expect(await getStoredSession()).toEqual({sessionInfo: {sessionId: 2}})
  buildSettings.BRAND = BRAND
})

const logIn = () => validateSubscription('', 'ida@quillet.invalid', 'night train', 'ZKQ', EAuthenticationProvider.EMAIL)
const search = {q: 'river', contentGroups: ['ORBZKMREP', ''], preferredFormat: EReadingFormat.REPLICA, page: 1}
const report = {
  downloadToken: 'ORBZKMREP',
  downloadStatus: EConfirmDownloadStatus.CANCELLED,
  downloadType: EDownloadType.MANUAL_DOWNLOAD,
  downloadId: 1,
  timeStamp: new Date().toISOString(),
  downloadProgress: {size: 0},
}

test.each([
  ['login', logIn, {code: 'E02001'}],
  ['saved articles', requestBookmarkedArticleList, undefined],
  ['search', () => requestSearchArticleList(search), undefined],
  ['download report', () => confirmDownload(report), {error: new Error('E1')}],
  ['card lists', () => getCardlists(4201, '', 'newsletter').then(reply => reply ?? Promise.reject({})), {}],
])('%s: opens a new session if the backend has ended the current one', async (_name, call, refusal) => {
  await Store.dispatch(validateSubscriptionSuccess({subscriptionID: 4201, email: 'ida@quillet.invalid'}))
  const ended = await SessionManager.open()
  await fetch(`${backend.url}sandbox/sessions`, {method: 'DELETE'})
  if (refusal) await expect(call()).rejects.toMatchObject(refusal)
  await call()
  await vi.waitFor(async () => expect((await getStoredSession())?.sessionInfo?.sessionId).toBe(SessionManager.getSessionId()))
  expect(SessionManager.getSessionId()).not.toBe(ended.sessionInfo?.sessionId)
})

test('retries a request only once if the backend refuses every session', async () => {
  await backend.setFaults(markerRefusals.find(({body}) => body.detail === 'Authentication-SessionExpired')!)
  await expect(requestBookmarkedArticleList()).rejects.toMatchObject({detail: 'Authentication-SessionExpired'})
  expect(await backend.takeCalls('/article/marker')).toHaveLength(2)
})

test('shows no update prompt if the session has no data about updates', () => {
  SessionManager.restoreSession({sessionInfo: {sessionId: 1}, appData: null})
  SessionManager.updateCheck()
  expect(alertQueue.getAll()).toEqual([])
})

test('doesn’t ask for an optional app update while the app is in the background', () => {
  const appData = {linkToAppStore: 'https://store.invalid/app', askForUpdate: true}
  SessionManager.restoreSession({sessionInfo: {sessionId: 1}, appData})
  setAppState('background')
  SessionManager.updateCheck()
  setAppState('active')
  expect(alertQueue.getAll()).toEqual([])
})

test('lets the user dismiss the prompt for an optional app update, but not for a required one', async () => {
  const prompt = () => alertQueue.getFirst()!
  await backend.setReader({LinkToAppStore: 'https://store.invalid/app', AskForUpdate: true})
  await SessionManager.open()
  SessionManager.updateCheck()
  expect(prompt()).toMatchObject({cancelable: true, buttons: [{text: 'Cancel'}, {text: 'Update on Google Play'}]})
  alertQueue.dismiss(prompt())

  await backend.setReader({ForceUpdate: true})
  await SessionManager.open()
  // The user must see this prompt even if the session was renewed in the background.
  setAppState('background')
  SessionManager.updateCheck()
  setAppState('active')
  expect(prompt()).toMatchObject({cancelable: false, buttons: [{}]})
  alertQueue.press(prompt(), prompt().buttons[0]!)
  expect(alertQueue.getAll()).toHaveLength(1)
  expect(system.opened).toEqual(['http://play.google.com/store/apps/details?id=invalid.quillet.reader'])
  device.isKindle = true
  alertQueue.press(prompt(), prompt().buttons[0]!)
  expect(system.opened.at(-1)).toBe('amzn://apps/android?p=invalid.quillet.reader')
  device.isKindle = false

  await storeSessionData(await SessionManager.getSession())
  await SessionManager.modifyStoredSessionAppUpdatePopupBooleans()
  await vi.waitFor(async () =>
    expect((await getStoredSession())?.appData).toMatchObject({askForUpdate: false, forceUpdate: false}),
  )
  expect(SessionManager.getSessionId()).toBeUndefined()
})
