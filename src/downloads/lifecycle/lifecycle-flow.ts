import {all} from 'redux-saga/effects'

import {FileLog} from '#/core/file-log/file-log'
import {every} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {archivePublicationsWithIds} from '#/downloads/lifecycle/archive'
import {removePublicationsFlaggedForDeletionFlow} from '#/downloads/lifecycle/flagged-editions'
import {purgePublicationsFlow, removeExpiredPublicationsFlow} from '#/downloads/lifecycle/purge'
import {selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

function archiveAllPublicationsFlow() {
  FileLog.log('archiveAllPublicationsFlow')
  return archivePublicationsWithIds(read(selectDownloadPublicationIdentifiers))
}

/** How editions leave the device: by the reader's wish, by his retention rule, or by the publisher's. */
export function* editionLifecycleFlow() {
  yield all([
    every(actions.archivePublications, ({payload}) => archivePublicationsWithIds(payload)),
    every(actions.archiveAllPublications, archiveAllPublicationsFlow),
    every(actions.purgePublications, purgePublicationsFlow),
    every(actions.removeExpiredPublications, removeExpiredPublicationsFlow),
    every(actions.removePublicationsFlaggedForDeletion, removePublicationsFlaggedForDeletionFlow),
  ])
}
