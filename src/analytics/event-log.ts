import type {EAnalyticsEvent} from '#/core/events/event-names'
import {incrementCounter} from '#/core/logging/counters'
import {createTimer, getTimer} from '#/core/logging/timers'
import {AnalyticsLogger} from '#/core/logging/typed-loggers'

import {analyticsEventMapper} from './event-mapping'

type Level = 'debug' | 'info' | 'warning' | 'error'

const NAMESPACE = AnalyticsLogger.namespace
/** The double space is intended, because existing log queries search for exactly this text. */
const FAILURE_MESSAGE = 'Error generated  by analytics event.'

/** Logs the event, counts it, or starts or ends a timer, depending on its mapping. */
export function logAnalyticsEvent(event: EAnalyticsEvent) {
  const mapping = analyticsEventMapper[event]
  if (mapping?.type === 'COUNTER') incrementCounter(NAMESPACE, event)
  if (mapping?.type === 'TIMER' && mapping.action === 'START') startTimer(mapping.timerName)
  if (mapping?.type === 'TIMER' && mapping.action === 'END') endTimer(mapping.timerName)
  if (mapping?.type === 'LOG') basicLog(mapping.level, event)
}

function startTimer(name: string) {
  if (createTimer(NAMESPACE, name)) return
  AnalyticsLogger.error({action: name, error: {message: `Unable to create timer for ${name} (duplicate timer)`}})
}

function endTimer(name: string) {
  const timer = getTimer(NAMESPACE, name)
  if (timer) timer.endTimer()
  else AnalyticsLogger.error({action: name, error: {message: `Unable to get timer for ${name} (does not exist)`}})
}

function basicLog(level: Level, action: string) {
  if (level === 'debug') AnalyticsLogger.debug({action, debugInfo: {}})
  if (level === 'info') AnalyticsLogger.info({action})
  if (level === 'warning') AnalyticsLogger.warn({action, error: {message: FAILURE_MESSAGE}})
  if (level === 'error') AnalyticsLogger.error({action, error: {message: FAILURE_MESSAGE}})
}
