import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import type {ManifestContent} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectNow} from '#/downloads/state/select-now'

import type {ImageSet} from './image-set'

/** Reports an analytics event about images. Includes their article if it is known. */
export function reportGalleryEvent(
  event: EAnalyticsEvent,
  id: PublicationIdentifier,
  images: ImageSet,
  content?: ManifestContent,
) {
  const contentItemId = content?.contentItems?.[0]?.id
  if (content && contentItemId) {
    const {getFullContentItemInViewEvent} = publicationAnalyticsEnricher(id)
    const eventWithParameters = getFullContentItemInViewEvent(event, content.contentId, contentItemId)
    return reportEvent(eventWithParameters)
  }
  const parameters = {
    imagePath: images.imagesUri[0],
    caption: images.captions[0],
    publicationMetadata: selectNow(selectPublication(id)),
  }
  reportEvent(event, parameters)
}
