import {getContentPackagePublicationsFromOldState, type OldPublicationState} from '#/catalogue/publication-lists/old-state'
import type {StoredState} from '#/core/store/state-loaded'
import {
  getPublicationsDownloadedFromOldStateAndRemoveMismatching,
  getThumbsDownloadedFromOldState,
  type OldState,
} from '#/downloads/state/old-state'

import {recordOf} from './change-slice'

/** From one list of issues to lists of editions by download token, and from downloaded issues to downloaded editions. */
export function listByToken(state: StoredState): StoredState {
  const {contentPackages, ...others} = state
  const {contentPackages: _issues, contentPackageThumbs: _covers, ...download} = recordOf(state.download)
  return {
    ...others,
    contentPackagePublications: getContentPackagePublicationsFromOldState(state as OldPublicationState),
    download: {
      ...download,
      ...getPublicationsDownloadedFromOldStateAndRemoveMismatching(state as OldState),
      confirmQueue: {queue: {}, downloadsInProgress: {}},
      publicationThumbs: getThumbsDownloadedFromOldState(state as OldState),
    },
  }
}
