import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import type {ManifestContent} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectNow} from '#/downloads/state/select-now'

import type {ImageSet} from './image-set'

/** Reports an analytics event about images. Includes their article if it is known. */
export function reportGallery(event: EAnalyticsEvent, id: PublicationIdentifier, set: ImageSet, content?: ManifestContent) {
  const item = content?.contentItems?.[0]?.id
  if (content && item) {
    return reportEvent(publicationAnalyticsEnricher(id).getFullContentItemInViewEvent(event, content.contentId, item))
  }
  const facts = {imagePath: set.imagesUri[0], caption: set.captions[0], publicationMetadata: selectNow(selectPublication(id))}
  reportEvent(event, facts)
}
