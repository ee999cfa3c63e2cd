import type {Facts} from '#/analytics/event-state'
import type {EAnalyticsEvent} from '#/analytics/events'
import {AnalyticsBaseManager} from '#/analytics/hub'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {PageIdentifiers} from '#/catalogue/reading-events/publication-context-data'
import {publicationAnalyticsEnricher} from '#/catalogue/reading-events/publication-enricher'

/** Reports an event about the edition as a whole. */
export const reportReading = (id: PublicationIdentifier, event: EAnalyticsEvent, parameters?: Facts) =>
  AnalyticsBaseManager.receivedEvent(publicationAnalyticsEnricher(id).getGeneralPublicationReadingEvent(event, parameters))

/** Reports an event about pages that fill the view. */
export const reportPages = (id: PublicationIdentifier, event: EAnalyticsEvent, pages: PageIdentifiers) =>
  AnalyticsBaseManager.receivedEvent(publicationAnalyticsEnricher(id).getFullPagesInViewEvent(event, pages))
