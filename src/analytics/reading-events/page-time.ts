import type {AnalyticsHub} from '#/analytics/hub'
import {getPublicationIdentifierKey, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {ViewerLogger} from '#/core/logging/typed-loggers'

import {publicationAnalyticsEnricher} from './publication-enricher'

type Receiver = Pick<AnalyticsHub, 'receivedEvent'>

/** When the edition is closed, pages that were visible for at most this time (in milliseconds) are ignored. */
const SHORT_VISIT_MILLIS = 100

/** Start times of the running timers, by edition and page. Screens that show the same edition share them. */
const startTimesByEdition = new Map<string, Map<number, number>>()

export function startPageTimer(id: PublicationIdentifier, publicationPageId: number) {
  const key = getPublicationIdentifierKey(id)
  const startTimes = startTimesByEdition.get(key) ?? new Map<number, number>()
  startTimesByEdition.set(key, startTimes)
  if (!startTimes.has(publicationPageId)) startTimes.set(publicationPageId, Date.now())
}

export function stopPageTimerAndSendToAnalytics(id: PublicationIdentifier, publicationPageId: number, analytics: Receiver) {
  const startTimes = startTimesByEdition.get(getPublicationIdentifierKey(id))
  const startTime = startTimes?.get(publicationPageId)
  if (startTime === undefined) return
  startTimes?.delete(publicationPageId)
  reportPageTime(id, publicationPageId, Date.now() - startTime, analytics)
}

/** Called when an edition is closed. Reports how long each of its pages was visible, except for very short visits. */
export function stopPublicationPageTimersAndSendToAnalytics(id: PublicationIdentifier, analytics: Receiver) {
  const key = getPublicationIdentifierKey(id)
  const startTimesInPageOrder = [...(startTimesByEdition.get(key) ?? [])].sort(([pageId], [otherPageId]) => pageId - otherPageId)
  startTimesByEdition.delete(key)
  const now = Date.now()
  for (const [publicationPageId, startTime] of startTimesInPageOrder) {
    if (now - startTime <= SHORT_VISIT_MILLIS) continue
    try {
      reportPageTime(id, publicationPageId, now - startTime, analytics)
    } catch (error) {
      const debug = {...id, where: 'stopPublicationPageTimersAndSendToAnalytics'}
      ViewerLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {debug})})
    }
  }
}

const reportPageTime = (id: PublicationIdentifier, publicationPageId: number, milliseconds: number, analytics: Receiver) =>
  analytics.receivedEvent(publicationAnalyticsEnricher(id).getTimeSpentOnPageEvent(publicationPageId, milliseconds))
