import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import type {ManifestContent} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectNow} from '#/downloads/state/select-now'

import type {ImageSet} from './image-set'

/**
 * Reports an analytics event about the images of an article, or about other images. The event always contains the first item,
 * whichever image is displayed.
 */
export function reportGalleryEvent(
  event: EAnalyticsEvent,
  id: PublicationIdentifier,
  images: ImageSet,
  content?: ManifestContent,
) {
  const firstItemId = content?.contentItems?.[0]?.id
  if (content && firstItemId) {
    const {getFullContentItemInViewEvent: createItemEvent} = publicationAnalyticsEnricher(id)
    return reportEvent(createItemEvent(event, content.contentId, firstItemId))
  }
  const parameters = {
    imagePath: images.imagesUri[0],
    caption: images.captions[0],
    publicationMetadata: selectNow(selectPublication(id)),
  }
  reportEvent(event, parameters)
}
