import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'
import type {Feature} from '#/core/feature'
import {onEvery} from '#/core/store/watchers'
import {fetchPublicationListFlow} from '#/downloads/lists/list-fetch-flow'

/** A separate feature, so that the kiosk still gets its publication lists if the download sagas fail. */
export const publicationLists: Feature = {
  *flow() {
    yield onEvery(fetchPublicationsStart, fetchPublicationListFlow)
  },
}
