import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'
import type {Feature} from '#/core/feature'
import {onEvery} from '#/core/store/watchers'
import {fetchPublicationListFlow} from '#/downloads/lists/list-fetch-flow'

/** A feature of its own, so that the kiosk still gets its lists if the download sagas fail. */
export const publicationLists: Feature = {
  *flow() {
    yield onEvery(fetchPublicationsStart, fetchPublicationListFlow)
  },
}
