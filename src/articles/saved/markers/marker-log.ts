import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import {isBackendProblem} from '#/backend/articles/backend-problem'
import type {MarkedArticle} from '#/backend/articles/marker-calls'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {BookmarksLogger} from '#/core/logging/typed-loggers'

type Action = Parameters<typeof BookmarksLogger.error>[0] & string

/** An article together with its edition. */
export interface ArticleOfEdition extends MarkedArticle {
  publicationIdentifier: PublicationIdentifier
}

type Subject = Partial<Pick<MarkedArticle, 'contentReference' | 'contentId'>>

export const logMarkerSuccess = (action: Action, {contentReference = '', contentId}: Subject) =>
  BookmarksLogger.debug({action, debugInfo: {contentReference, contentId}})

export function logMarkerFailure(action: Action, error: unknown, {contentReference = ''}: Subject = {}) {
  if (!isBackendProblem(error)) return BookmarksLogger.error({action, error: errorToLogEntry(error)})
  const {orbelErrorCode: code, traceId: stackTrace, detail, status} = error
  const message = 'Bookmark request failed'
  BookmarksLogger.error({action, error: {code, stackTrace, message, debug: {detail, status, contentReference}}})
}

/** Reports an analytics event about the bookmark of an article. */
export const reportMarkedArticle = (event: EAnalyticsEvent, {publicationIdentifier, contentId}: ArticleOfEdition) =>
  reportEvent(publicationAnalyticsEnricher(publicationIdentifier).getFullContentInViewEvent(event, contentId))
