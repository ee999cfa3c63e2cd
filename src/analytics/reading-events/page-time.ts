import type {AnalyticsHub} from '#/analytics/hub'
import {getPublicationIdentifierKey, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {ViewerLogger} from '#/core/logging/typed-loggers'

import {publicationAnalyticsEnricher} from './publication-enricher'

type Receiver = Pick<AnalyticsHub, 'receivedEvent'>

/** When the edition is closed, pages that were visible for at most this time (in milliseconds) are ignored. */
const SHORT_VISIT = 100

/** Start times of the running timers, by edition and page. Screens that show the same edition share them. */
const timers = new Map<string, Map<number, number>>()

export function startPageTimer(id: PublicationIdentifier, publicationPageId: number) {
  const key = getPublicationIdentifierKey(id)
  const running = timers.get(key) ?? new Map<number, number>()
  timers.set(key, running)
  if (!running.has(publicationPageId)) running.set(publicationPageId, Date.now())
}

export function stopPageTimerAndSendToAnalytics(id: PublicationIdentifier, publicationPageId: number, analytics: Receiver) {
  const running = timers.get(getPublicationIdentifierKey(id))
  const start = running?.get(publicationPageId)
  if (start === undefined) return
  running?.delete(publicationPageId)
  report(id, publicationPageId, Date.now() - start, analytics)
}

export function stopPublicationPageTimersAndSendToAnalytics(id: PublicationIdentifier, analytics: Receiver) {
  const key = getPublicationIdentifierKey(id)
  const running = [...(timers.get(key) ?? [])].sort(([first], [second]) => first - second)
  timers.delete(key)
  const now = Date.now()
  for (const [publicationPageId, start] of running) {
    if (now - start <= SHORT_VISIT) continue
    try {
      report(id, publicationPageId, now - start, analytics)
    } catch (error) {
      const debug = {...id, where: 'stopPublicationPageTimersAndSendToAnalytics'}
      ViewerLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {debug})})
    }
  }
}

const report = (id: PublicationIdentifier, publicationPageId: number, milliseconds: number, analytics: Receiver) =>
  analytics.receivedEvent(publicationAnalyticsEnricher(id).getTimeSpentOnPageEvent(publicationPageId, milliseconds))
