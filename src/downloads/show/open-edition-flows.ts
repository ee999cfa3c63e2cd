import {all} from 'redux-saga/effects'

import {showPublication} from '#/catalogue/publication-lists/publication-list-actions'
import {onEvery, onLatest} from '#/core/store/watchers'
import {downloadAndOpenPublication} from '#/downloads/actions'
import {downloadPublicationToBeViewed} from '#/downloads/show/open-while-downloading'
import {showPublicationFlow} from '#/downloads/show/show-publication'

/** Opens editions, and downloads them first if necessary. */
export function* openEditionFlows() {
  yield all([
    onLatest(showPublication, ({payload, meta}) => showPublicationFlow({id: payload, ...meta})),
    onEvery(downloadAndOpenPublication, ({payload}) => downloadPublicationToBeViewed(payload)),
  ])
}
