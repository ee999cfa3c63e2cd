import {call, putResolve} from 'redux-saga/effects'

import {EDownloadType} from '#/backend/downloads/download-enums'
import {FileLog} from '#/core/file-log/file-log'
import {addToPubQueue} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'
import {
  canBeFetched,
  fetchMissingFiles,
  needsUpdateForMissingFiles,
  alertMissingFiles,
} from '#/downloads/show/fetch-missing-files'
import {navigateToPublication, type Opening, prepareOpening} from '#/downloads/show/navigate-to-publication'
import {selectIsEditionComplete} from '#/downloads/state/page-selectors'
import {selectNow} from '#/downloads/state/select-now'

/** Decides whether an edition is opened immediately or fetched first. */
export function* showPublicationFlow(request: Pick<PubQueueRequest, 'id' | 'openRequest' | 'isFollowed'>) {
  const {id} = request
  FileLog.log('showPublicationFlow', {id})
  const opening: Opening | undefined = selectNow(selectIsEditionComplete(id)) && (yield call(prepareOpening, id.publicationId))
  const needsUpdate: boolean = opening?.manifest && (yield call(needsUpdateForMissingFiles, id, opening.manifest))
  if (opening?.manifest && !needsUpdate) {
    yield call(navigateToPublication, request, opening)
    yield call(fetchMissingFiles, id, opening.manifest)
  } else {
    if (opening && canBeFetched(id)) alertMissingFiles(id)
    yield putResolve(addToPubQueue({...request, openAfterDownloading: true, downloadType: EDownloadType.MANUAL_DOWNLOAD}))
  }
}
