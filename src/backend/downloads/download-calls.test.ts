import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {delayRequest, startBackend, startStore} from '#/backend/backend-fixture'
import {requestDownload} from '#/backend/downloads/download-authorisation'
import {getDownloadCredentials} from '#/backend/downloads/download-credentials'
import {EDownloadType} from '#/backend/downloads/download-enums'
import {reportOpenNewspaper} from '#/backend/downloads/download-reports'
import {getCookies, getDownloadId, resetDownloadId, setCookies} from '#/backend/downloads/download-session'
import {SessionManager} from '#/backend/session/session-manager'
import {config} from '#/core/config/config'
import {system} from '#/platform/location.node'

let backend: Awaited<ReturnType<typeof startBackend>>

const request = () => requestDownload('5100', EDownloadType.MANUAL_DOWNLOAD, {paymentMethod: 'unknown'})
const refusal = (StatusMessage: string, more = {}) => ({
  path: 'Request_Download',
  body: {Status: 'Refused', StatusMessage, CustomStatusMessage: 'Sorry', ...more},
})

beforeAll(async () => {
  backend = await startBackend()
  await startStore()
})
beforeEach(async () => {
  await backend.setFaults()
  await SessionManager.open()
  await backend.takeCalls()
})
afterAll(() => backend.close())

test('fetches the credentials for an authorised download', async () => {
  const {downloadID} = await request()
  await getDownloadCredentials()
  const [{path} = {path: ''}] = await backend.takeCalls('GetDownloadCredentials')
  expect([getDownloadId(), path.split('/').at(-1)]).toEqual([downloadID, String(downloadID)])
  expect(getCookies()).toMatch(/^([^;]+;)+$/)
  setCookies(['a=1', 'b=2'])
  expect(getCookies()).toBe('a=1;b=2;')
})

test('opens a new session and retries once if the backend no longer knows the current session', async () => {
  await backend.setFaults(refusal('E1'))
  const before = SessionManager.getSessionId()
  await request()
  const calls = await backend.takeCalls()
  expect(calls.map(({path}) => path.split('/').at(-1))).toEqual(['Request_Download', 'v2', 'Request_Download'])
  expect(calls[2]?.body.SessionId).not.toBe(before)

  await backend.setFaults({path: 'GetDownloadCredentials', status: 403, body: 'GetDownloadCredential: E1', times: 2})
  await getDownloadCredentials()
  expect((await backend.takeCalls('GetDownloadCredentials')).at(-1)?.path).toContain(`/${SessionManager.getSessionId()}/`)
})

test.each([
  ['E4', {code: 'E02003', customMessage: 'Sorry'}],
  ['E29', {code: 'E01012', customMessage: undefined}],
  ['E99', {code: 'E01007', message: 'E99'}],
])('converts the backend error %s of a download request to an error code', async (status, error) => {
  await request()
  await backend.setFaults(refusal(status))
  await expect(request()).rejects.toMatchObject(error)
  expect(getDownloadId()).toBeUndefined()
})

test('rejects a download authorisation without a download id', async () => {
  await backend.setFaults({path: 'Request_Download', body: {Status: 'Succes'}})
  await expect(request()).rejects.toMatchObject({code: 'E01001'})
})

test.each([
  ['a response', {path: 'Request_Download'}],
  ['a session error', refusal('E1')],
])('ignores %s that is received after the download was cancelled', async (_name, fault) => {
  await backend.setFaults(fault)
  const first = delayRequest('Request_Download')
  const late = request()
  await first.isSent
  resetDownloadId()
  first.release()
  await late
  expect(getDownloadId()).toBeUndefined()
})

test('sends the location with download requests only if the user has granted the permission', async () => {
  const getGeoLocation = async () => {
    await request()
    return (await backend.takeCalls('Request_Download'))[0]?.body.GeoLocation
  }
  Object.assign(config, {useGeolocation: true})
  expect(await getGeoLocation()).toBeUndefined()
  system.permission = 'granted'
  expect(await getGeoLocation()).toEqual({Type: 'Point', Coordinates: [4.35, 50.85]})
  system.getPosition = () => Promise.reject(new Error('No signal'))
  expect(await getGeoLocation()).toBeUndefined()
  Object.assign(config, {useGeolocation: false})
})

test('reporting an opened edition fails if the response status is not 200', async () => {
  await reportOpenNewspaper('5100', '7100', 'Main')
  await backend.setFaults({path: 'Report_OpenNewspaper', status: 204})
  await expect(reportOpenNewspaper('5100', '7100', 'Main')).rejects.toMatchObject({code: 'D09002', error: {code: 'D09001'}})
})
