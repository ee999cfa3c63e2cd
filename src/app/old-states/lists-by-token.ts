import {getContentPackagePublicationsFromOldState} from '#/catalogue/publication-lists/old-state'
import type {StoredState} from '#/core/store/state-loaded'
import {
  getPublicationsDownloadedFromOldStateAndRemoveMismatching as convertEditionRecords,
  getThumbsDownloadedFromOldState as convertCoverRecords,
} from '#/downloads/state/old-state'

import {toRecord} from './change-slice'

/**
 * Old states contain a single list, `contentPackages`. This step replaces it with one list of editions for each download token,
 * and converts the stored download states accordingly.
 */
export function createListsByToken(state: StoredState): StoredState {
  const {contentPackages, ...otherSlices} = state
  const {contentPackages: _issues, contentPackageThumbs: _covers, ...otherDownloadFields} = toRecord(state.download)
  return {
    ...otherSlices,
    contentPackagePublications: getContentPackagePublicationsFromOldState(state),
    download: {
      ...otherDownloadFields,
      ...convertEditionRecords(state),
      confirmQueue: {queue: {}, downloadsInProgress: {}},
      publicationThumbs: convertCoverRecords(state),
    },
  }
}
