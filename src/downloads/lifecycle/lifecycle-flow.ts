import {all} from 'redux-saga/effects'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import {every, leading} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {downloadContentPackageFlow} from '#/downloads/edition/download-edition'
import {downloadPublicationFlow} from '#/downloads/edition/edition-file-set'
import {downloadPageFailed} from '#/downloads/edition/failures'
import {setPublicationFlow} from '#/downloads/edition/file-count'
import {archivePublicationsWithIds} from '#/downloads/lifecycle/archive'
import {removePublicationsFlaggedForDeletionFlow} from '#/downloads/lifecycle/flagged-editions'
import {purgePublicationsFlow, removeExpiredPublicationsFlow} from '#/downloads/lifecycle/purge'
import {cancelUnnoticed} from '#/downloads/publication-queue/cancelling'
import {selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

async function archivePublicationsFlow(ids: PublicationIdentifier[]) {
  await cancelUnnoticed(ids)
  await archivePublicationsWithIds(ids)
}

function archiveAllPublicationsFlow() {
  FileLog.log('archiveAllPublicationsFlow')
  return archivePublicationsFlow(read(selectDownloadPublicationIdentifiers))
}

/** The life of an edition on the device, from its download to its removal. */
export function* editionLifecycleFlow() {
  yield all([
    every(actions.downloadPublicationStart, ({payload}) => downloadContentPackageFlow(payload)),
    every(actions.archivePublications, ({payload}) => archivePublicationsFlow(payload)),
    every(actions.archiveAllPublications, archiveAllPublicationsFlow),
    every(actions.purgePublications, purgePublicationsFlow),
    every(actions.removeExpiredPublications, removeExpiredPublicationsFlow),
    every(actions.removePublicationsFlaggedForDeletion, removePublicationsFlaggedForDeletionFlow),
    every(actions.setPublication, ({payload}) => setPublicationFlow(payload)),
    leading(actions.setPageFailedDownload, ({payload}) => downloadPageFailed(payload)),
    every(actions.downloadPublication, ({payload}) => downloadPublicationFlow(payload)),
  ])
}
