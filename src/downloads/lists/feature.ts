import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'
import type {Feature} from '#/core/feature'
import {onEvery} from '#/core/store/watchers'
import {fetchPublicationListFlow} from '#/downloads/lists/list-fetch-flow'

/** Apart from the downloads: the kiosk has its lists also when those fail. */
export const publicationLists: Feature = {
  *flow() {
    yield onEvery(fetchPublicationsStart, fetchPublicationListFlow)
  },
}
