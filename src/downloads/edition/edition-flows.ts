import {all} from 'redux-saga/effects'

import {onEvery, onLeading} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {downloadContentPackageFlow} from '#/downloads/edition/download-edition'
import {downloadPublicationFlow} from '#/downloads/edition/edition-file-set'
import {downloadPageFailed} from '#/downloads/edition/failures'
import {setPublicationFlow} from '#/downloads/edition/file-count'

/** The sagas that download an edition, in the order of its steps. */
export function* editionFlows() {
  yield all([
    onEvery(actions.downloadPublicationStart, ({payload}) => downloadContentPackageFlow(payload)),
    onEvery(actions.downloadPublication, ({payload}) => downloadPublicationFlow(payload)),
    onEvery(actions.setPublication, ({payload}) => setPublicationFlow(payload)),
    onLeading(actions.setPageFailedDownload, ({payload}) => downloadPageFailed(payload)),
  ])
}
