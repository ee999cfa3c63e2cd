import type {Facts} from '#/analytics/event-state'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {PageIdentifiers} from '#/catalogue/reading-events/publication-context-data'
import {publicationAnalyticsEnricher} from '#/catalogue/reading-events/publication-enricher'

/** Reports an event about the edition as a whole. */
export const reportReading = (id: PublicationIdentifier, event: EAnalyticsEvent, parameters?: Facts) =>
  reportEvent(publicationAnalyticsEnricher(id).getGeneralPublicationReadingEvent(event, parameters))

/** Reports an event about pages that fill the view. */
export const reportPages = (id: PublicationIdentifier, event: EAnalyticsEvent, pages: PageIdentifiers) =>
  reportEvent(publicationAnalyticsEnricher(id).getFullPagesInViewEvent(event, pages))
