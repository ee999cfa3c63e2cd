import {all} from 'redux-saga/effects'

import {every, leading} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {downloadContentPackageFlow} from '#/downloads/edition/download-edition'
import {downloadPublicationFlow} from '#/downloads/edition/edition-file-set'
import {downloadPageFailed} from '#/downloads/edition/failures'
import {setPublicationFlow} from '#/downloads/edition/file-count'

/** The download of one edition, in the order of its steps. */
export function* editionFlows() {
  yield all([
    every(actions.downloadPublicationStart, ({payload}) => downloadContentPackageFlow(payload)),
    every(actions.downloadPublication, ({payload}) => downloadPublicationFlow(payload)),
    every(actions.setPublication, ({payload}) => setPublicationFlow(payload)),
    leading(actions.setPageFailedDownload, ({payload}) => downloadPageFailed(payload)),
  ])
}
