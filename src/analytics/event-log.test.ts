import {beforeEach, expect, test} from 'vitest'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {flushDueCounters} from '#/core/logging/counters'
import {LoggerTestHelpers} from '#/core/logging/logger-config'
import {staticLoggerConfigs} from '#/core/logging/static-configs'
import {testingRecords} from '#/core/logging/transports'

import {logAnalyticsEvent} from './event-log'
import {analyticsEventMapper} from './event-mapping'

beforeEach(async () => {
  await LoggerTestHelpers.setConfigOverride(staticLoggerConfigs.testing)
  testingRecords.length = 0
})

test('every event has exactly one log mapping', () => {
  const types = Object.values(analyticsEventMapper).map(({type}) => type)
  const count = (type: string) => types.filter(one => one === type).length
  const atLeast = {COUNTER: 196, TIMER: 6, LOG: 53, IGNORE: 36}
  expect(Object.entries(atLeast).filter(([type, events]) => count(type) < events)).toEqual([])
  expect(Object.keys(analyticsEventMapper).sort()).toEqual(Object.values(EAnalyticsEvent).sort())
})

test.each([
  ['PURGED', 'info', undefined],
  ['STATE_LOAD_ERROR', 'error', {message: 'Error generated  by analytics event.'}],
  ['RR_OUT_OF_MEMORY', 'warn', {message: 'Error generated  by analytics event.'}],
] as const)('logs the event %s with the level "%s"', (event, severity, error) => {
  logAnalyticsEvent(EAnalyticsEvent[event])
  expect(testingRecords).toMatchObject([{namespace: 'ANALYTICS', action: event, severity, ...(error && {error})}])
})

test('counts screen views under the name SCREENVIEW', () => {
  logAnalyticsEvent(EAnalyticsEvent.SCREEN_VIEW)
  flushDueCounters()
  expect(testingRecords).toMatchObject([{action: 'SCREENVIEW', debugInfo: {count: 1}}])
})

test('logs an error if a timer is started twice or ended without being started', () => {
  logAnalyticsEvent(EAnalyticsEvent.STARTED_ONBOARDING_FLOW)
  logAnalyticsEvent(EAnalyticsEvent.STARTED_ONBOARDING_FLOW)
  logAnalyticsEvent(EAnalyticsEvent.FINISHED_ONBOARDING_FLOW)
  logAnalyticsEvent(EAnalyticsEvent.FINISHED_FEATURE_DISCOVERY_FLOW)
  expect(testingRecords).toMatchObject([
    {action: 'ONBOARDING_FLOW', error: {message: 'Unable to create timer for ONBOARDING_FLOW (duplicate timer)'}},
    {action: 'ONBOARDING_FLOW', debugInfo: {durationMs: expect.any(Number)}},
    {action: 'DISCOVERY_FLOW', error: {message: 'Unable to get timer for DISCOVERY_FLOW (does not exist)'}},
  ])
})
