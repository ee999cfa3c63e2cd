import {getContentPackagePublicationsFromOldState} from '#/catalogue/publication-lists/old-state'
import type {StoredState} from '#/core/store/state-loaded'
import {
  getPublicationsDownloadedFromOldStateAndRemoveMismatching,
  getThumbsDownloadedFromOldState,
} from '#/downloads/state/old-state'

import {recordOf} from './change-slice'

/**
 * Old states contain a single list, `contentPackages`. This step replaces it with one list of editions for each download token,
 * and converts the stored download states accordingly.
 */
export function listByToken(state: StoredState): StoredState {
  const {contentPackages, ...others} = state
  const {contentPackages: _issues, contentPackageThumbs: _covers, ...download} = recordOf(state.download)
  return {
    ...others,
    contentPackagePublications: getContentPackagePublicationsFromOldState(state),
    download: {
      ...download,
      ...getPublicationsDownloadedFromOldStateAndRemoveMismatching(state),
      confirmQueue: {queue: {}, downloadsInProgress: {}},
      publicationThumbs: getThumbsDownloadedFromOldState(state),
    },
  }
}
