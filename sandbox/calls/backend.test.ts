/*
 * Tests the backend over HTTP against one sandbox that is started before the first test and closed
 * after the last. The small helpers above the tests fill in default fields and pass on overrides.
 * Because the tests share the sandbox, a test that changes its settings must set usable ones again
 * before it ends. The last test needs no server and checks the date calculation directly.
 */
import {afterAll, beforeAll, expect, test} from 'vitest'

import {createBackendClient} from '#sandbox/calls/backend-client'
import {publicationDay} from '#sandbox/publisher/publication-days'
import {type Sandbox, startSandbox} from '#sandbox/server'

let sandbox: Sandbox
beforeAll(async () => {
  sandbox = await startSandbox()
})
afterAll(() => sandbox.close())

/**
 * Creates the client on each use, because `sandbox` has no value until `beforeAll` has run.
 */
const backend = () => createBackendClient(sandbox)
const openSession = (body = {}) => backend().openSession(body)
const call = (path: string, body?: unknown, more = {}) => backend().call(path, body, more)
const listOf = (DownloadToken: string, Preview = false) =>
  call('Data/DataService.svc/GetPublicationList', {
    ...{
      DownloadToken,
      Preview,
      UserId: 7,
      SessionId: 's',
      AppVersion: '1.0.0',
      Device: 'phone',
      PreferredFormat: 'Replica',
    },
  })

test('all sessions of a device have the same user id', async () => {
  const {body} = await openSession()
  expect(body.AppConfigData.DefaultUrls.ApiUrl).toBe(`${sandbox.url}zkm-zkq/`)
  expect(body.UserData.UserID).toBe(body.SessionInfo.UserId)
  expect(Date.parse(body.SessionInfo.ExpiresIn)).toBeGreaterThan(Date.now())
  // Sends the issued id back, as a returning device would, whereas the first call sent the default
  // id 0.
  const again = await openSession({UserId: body.SessionInfo.UserId})
  expect(again.body.SessionInfo.UserId).toBe(body.SessionInfo.UserId)
  expect((await openSession({DeviceReference: 'device-2'})).body.SessionInfo.UserId).not.toBe(body.SessionInfo.UserId)
})

test('tests can shorten sessions and change their base URL', async () => {
  const change = (facts: object) => fetch(`${sandbox.url}sandbox/reader`, {method: 'PUT', body: JSON.stringify(facts)})
  // Differs from the default base URL only in the missing slash at the end, which is enough for
  // the next expectation to tell them apart.
  const ApiUrl = `${sandbox.url}zkm-zkq`
  await change({EndsAfterSeconds: 0, ApiUrl})
  const {SessionInfo, AppConfigData} = (await openSession()).body
  expect(AppConfigData.DefaultUrls.ApiUrl).toBe(ApiUrl)
  const {SessionId, UserId} = SessionInfo
  // With a length of 0 seconds the session has already ended, so the request for credentials is
  // answered with E1.
  expect((await call(`GetDownloadCredentials/${UserId}/${SessionId}/1`)).body).toContain('E1')
  // Later tests open sessions in the same sandbox and need them to last.
  await change({EndsAfterSeconds: 1800, ApiUrl: ''})

  const help = 'Redirector/RedirectorService.svc/GetRedirection/1/phone/7/Help/'
  // Without `manual`, fetch would follow the redirect and the `location` header could not be read.
  const page = await fetch(`${sandbox.url}zkm-zkq/${help}`, {redirect: 'manual'})
  expect(page.headers.get('location')).toMatch(/^http:\/\/localhost:\d+\/site\/service\/questions\/$/)
})

test('an invalid request is rejected with a list of the invalid fields', async () => {
  // Contains three different mistakes: a user id of the wrong type, a missing field
  // (JSON.stringify leaves out `undefined`) and an unknown field.
  const refused = await openSession({UserId: '0', Version: undefined, Extra: 1})
  expect(refused.status).toBe(400)
  // Each problem starts with the field name and a colon. The comparison also fixes the order of
  // the problems.
  expect(refused.body.problems.map((problem: string) => problem.split(':')[0])).toEqual(['Version', 'UserId', 'Extra'])
  const keyless = await call('Data/DataService.svc/GetProfileValues/Regio', undefined, {'x-api-key': 'short'})
  expect([keyless.status, keyless.body.problems]).toEqual([400, [expect.stringContaining('x-api-key')]])
})

test('the publication lists contain eight newspapers, three supplements and eleven special editions', async () => {
  const packages = Object.values((await listOf('ORBZKMREP')).body.ContentPackages) as Record<string, never>[]
  const publications = packages.flatMap(one => Object.values(one.Publications!)) as {PublicationType: string}[]
  expect(publications.filter(one => one.PublicationType === 'Main')).toHaveLength(8)
  expect(publications.filter(one => one.PublicationType === 'Supplement')).toHaveLength(3)
  // Eight different dates over all packages, so the supplements add no dates of their own.
  expect(new Set(packages.map(one => one.ContentPackagePublicationDate)).size).toBe(8)

  const {body} = await call('Data/DataService.svc/GetProfileValues/AdditionalDownloadTokens')
  // The special editions have a separate list, whose download token comes from the profile values
  // and not from a constant.
  expect(Object.keys((await listOf(body[0].Value)).body.ContentPackages)).toHaveLength(11)
  expect((await listOf('OTHER')).status).toBe(400)
})

test('only users with access to previews receive the edition that has not been published yet', async () => {
  const countPreviews = async (isPreviewUser: boolean) => {
    const packages: {PublishStatus: string}[] = Object.values((await listOf('ORBZKMREP', isPreviewUser)).body.ContentPackages)
    return packages.filter(one => one.PublishStatus === 'PREVIEW').length
  }
  expect([await countPreviews(false), await countPreviews(true)]).toEqual([0, 1])
})

test('the main list always contains exactly one Sunday edition', () => {
  // Fourteen consecutive start days cover each weekday twice. Nine consecutive dates starting on a
  // Saturday or Sunday would contain two Sundays, so plain counting of days would fail here.
  for (let day = 1; day <= 14; day++) {
    const days = Array.from({length: 9}, (_, place) => publicationDay(new Date(2026, 11, day, 23, 30), place))
    expect(new Set(days).size).toBe(9)
    // Parsing and reading the date in UTC keeps the weekday independent of the machine's time
    // zone.
    expect(days.filter(date => new Date(`${date}T00:00:00Z`).getUTCDay() === 0)).toHaveLength(1)
  }
})
