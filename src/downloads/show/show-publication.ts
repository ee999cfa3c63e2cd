import {call, putResolve} from 'redux-saga/effects'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import {EDownloadType} from '#/backend/downloads/download-words'
import {addToPubQueue} from '#/downloads/actions'
import {navigateToPublication} from '#/downloads/show/navigate-to-publication'
import {isWholeEditionHere} from '#/downloads/state/page-selectors'
import {read} from '#/downloads/state/read-state'

/** Opens an edition that is on the device; any other is fetched first. */
export function* showPublicationFlow(id: PublicationIdentifier) {
  FileLog.log('showPublicationFlow', {id})
  if (read(isWholeEditionHere(id))) yield call(navigateToPublication, id)
  else yield putResolve(addToPubQueue({id, openAfterDownloading: true, downloadType: EDownloadType.MANUAL_DOWNLOAD}))
}
