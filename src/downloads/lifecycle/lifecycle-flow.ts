import {all} from 'redux-saga/effects'

import {FileLog} from '#/core/file-log/file-log'
import {onEvery} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {archivePublicationsWithIds as removeFromDevice} from '#/downloads/lifecycle/archive'
import {removePublicationsFlaggedForDeletionFlow} from '#/downloads/lifecycle/flagged-editions'
import {purgePublicationsFlow, removeExpiredPublicationsFlow} from '#/downloads/lifecycle/purge'
import {selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

function archiveAllPublicationsFlow() {
  FileLog.log('archiveAllPublicationsFlow')
  return removeFromDevice(selectNow(selectDownloadPublicationIdentifiers))
}

/**
 * Removes editions at the user's request ("archive"), by retention settings ("purge"), or when the publisher withdraws them.
 */
export function* editionLifecycleFlow() {
  yield all([
    onEvery(actions.archivePublications, ({payload}) => removeFromDevice(payload)),
    onEvery(actions.archiveAllPublications, archiveAllPublicationsFlow),
    onEvery(actions.purgePublications, purgePublicationsFlow),
    onEvery(actions.removeExpiredPublications, removeExpiredPublicationsFlow),
    onEvery(actions.removePublicationsFlaggedForDeletion, removePublicationsFlaggedForDeletionFlow),
  ])
}
