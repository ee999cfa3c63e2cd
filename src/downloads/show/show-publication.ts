import {call, putResolve} from 'redux-saga/effects'

import {EDownloadType} from '#/backend/downloads/download-words'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import type {ReadingPlace} from '#/core/navigation/reading-place'
import {addToPubQueue} from '#/downloads/actions'
import {canBeFetched, fetchLostFiles, isOnlyMendedByUpdate, tellOfLostFiles} from '#/downloads/show/fetch-lost-files'
import {navigateToPublication, type Opening, prepareOpening} from '#/downloads/show/navigate-to-publication'
import {isWholeEditionHere} from '#/downloads/state/page-selectors'
import {read} from '#/downloads/state/read-state'

/** Here it is decided whether an edition opens at once or is fetched first. */
export function* showPublicationFlow(id: PublicationIdentifier, askedFrom: ReadingPlace) {
  FileLog.log('showPublicationFlow', {id})
  const opening: Opening | undefined = read(isWholeEditionHere(id)) && (yield call(prepareOpening, id.publicationId))
  const isWorn: boolean = opening?.manifest && (yield call(isOnlyMendedByUpdate, id, opening.manifest))
  if (opening?.manifest && !isWorn) {
    yield call(navigateToPublication, {id, askedFrom}, opening)
    yield call(fetchLostFiles, id, opening.manifest)
  } else {
    if (opening && canBeFetched(id)) tellOfLostFiles(id)
    yield putResolve(addToPubQueue({id, askedFrom, openAfterDownloading: true, downloadType: EDownloadType.MANUAL_DOWNLOAD}))
  }
}
