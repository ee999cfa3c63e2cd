import {mkdtemp} from 'node:fs/promises'
import {tmpdir} from 'node:os'
import path from 'node:path'

import {expect, test, vi} from 'vitest'

import type {AnalyticsEventState} from '#/analytics/event-state'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {startSandbox} from '#sandbox/server'

test('the testing engine sends all events to the sandbox', async () => {
  const sandbox = await startSandbox({dist: await mkdtemp(path.join(tmpdir(), 'dist-'))})
  vi.stubEnv('TESTING_ANALYTICS_ENDPOINT', `${sandbox.url}sandbox/analytics/`)
  const {testingDummyAnalyticsEngine: engine} = await import('./testing-engine')
  const read = async () => (await fetch(`${sandbox.url}sandbox/events`)).json()

  engine.receivedEvent(EAnalyticsEvent.SCREEN_VIEW, {customData: {a: 'b'}} as unknown as AnalyticsEventState, {page: 1})
  await vi.waitFor(async () =>
    expect(await read()).toMatchObject([{event: 'SCREENVIEW', state: {customData: {a: 'b'}}, parameters: {page: 1}}]),
  )
  engine.onLoginSuccess('reader')
  await vi.waitFor(async () =>
    expect((await read())[1]).toMatchObject({event: 'onLoginSuccess', parameters: {subscriptionUserReference: 'reader'}}),
  )
  await sandbox.close()
})
