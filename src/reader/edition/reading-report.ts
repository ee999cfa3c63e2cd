import type {AnalyticsData} from '#/analytics/event-state'
import type {PageIdentifiers} from '#/analytics/reading-events/publication-context-data'
import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

/** Reports an analytics event about the edition as a whole. */
export const reportEditionEvent = (id: PublicationIdentifier, event: EAnalyticsEvent, parameters?: AnalyticsData) =>
  reportEvent(publicationAnalyticsEnricher(id).getGeneralPublicationReadingEvent(event, parameters))

/** Reports an analytics event about the pages on screen. */
export const reportPagesEvent = (
  id: PublicationIdentifier,
  event: EAnalyticsEvent,
  pages: PageIdentifiers,
  parameters?: AnalyticsData,
) => reportEvent(publicationAnalyticsEnricher(id).getFullPagesInViewEvent(event, pages, parameters))

/** Reports an analytics event about the article or web page on screen. */
export const reportArticleEvent = (
  id: PublicationIdentifier,
  event: EAnalyticsEvent,
  {content, publicationPageId}: Pick<ManifestPage, 'content' | 'publicationPageId'>,
  parameters: AnalyticsData,
) => {
  const {getFullContentInViewEvent: createArticleEvent} = publicationAnalyticsEnricher(id)
  reportEvent(createArticleEvent(event, content?.[0]?.contentId, parameters, publicationPageId))
}

/**
 * Reports an analytics event about a page that is being read aloud. Reports nothing if a printed page has several articles,
 * because it is unknown which of them is read.
 */
export function reportReadAloud(id: PublicationIdentifier, {isNextGen}: AManifest, page: ManifestPage, event: EAnalyticsEvent) {
  const {publicationPageId, content = []} = page
  // In digital editions of this format, the page itself is reported, not its article.
  if (isNextGen) return reportPagesEvent(id, event, {publicationPageIds: [publicationPageId]})
  if (content.length !== 1) return
  const {getFullContentInViewEvent: createArticleEvent} = publicationAnalyticsEnricher(id)
  reportEvent(createArticleEvent(event, content[0]?.contentId))
}
