import {all} from 'redux-saga/effects'

import {onEvery, onLeading} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {downloadContentPackageFlow as runWholeDownloadFlow} from '#/downloads/edition/download-edition'
import {downloadPublicationFlow as queueEditionFilesFlow} from '#/downloads/edition/edition-file-set'
import {downloadPageFailed} from '#/downloads/edition/failures'
import {setPublicationFlow as setFileCountFlow} from '#/downloads/edition/file-count'

/** The sagas that download an edition. The first one runs during the whole download and dispatches the action for the second. */
export function* editionFlows() {
  yield all([
    onEvery(actions.downloadPublicationStart, ({payload}) => runWholeDownloadFlow(payload)),
    onEvery(actions.downloadPublication, ({payload}) => queueEditionFilesFlow(payload)),
    // Dispatched when the download has a manifest, which lists the files of the edition.
    onEvery(actions.setPublication, ({payload}) => setFileCountFlow(payload)),
    onLeading(actions.setPageFailedDownload, ({payload}) => downloadPageFailed(payload)),
  ])
}
