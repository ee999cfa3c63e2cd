import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

import {removeUserToken} from './user-token'

/** Reports that the user has swiped from an edition's last page to the leaflets. */
export function trackFolviaLastPageViewed(url: string, id: PublicationIdentifier) {
  const eventParameters = {url: removeUserToken(url)}
  const event = publicationAnalyticsEnricher(id).getGeneralPublicationReadingEvent(
    EAnalyticsEvent.VIEW_FOLVIA_IN_PUBLICATION,
    eventParameters,
  )
  reportEvent(event)
}
