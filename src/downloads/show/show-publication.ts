import {call, putResolve} from 'redux-saga/effects'

import {EDownloadType} from '#/backend/downloads/download-words'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {isInternetAccessible} from '#/core/device/connection-facts'
import {FileLog} from '#/core/file-log/file-log'
import {addToPubQueue, removePublicationsStatus} from '#/downloads/actions'
import {forgetFilesOf} from '#/downloads/lifecycle/forget-files'
import {hasLostPages} from '#/downloads/show/lost-files'
import {navigateToPublication, type Opening, prepareOpening} from '#/downloads/show/navigate-to-publication'
import {isWholeEditionHere} from '#/downloads/state/page-selectors'
import {read} from '#/downloads/state/read-state'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'

/** Here it is decided whether an edition opens at once or is fetched first. */
export function* showPublicationFlow(id: PublicationIdentifier) {
  FileLog.log('showPublicationFlow', {id})
  if (read(isWholeEditionHere(id))) {
    const opening: Opening = yield call(prepareOpening, id.publicationId)
    yield call(navigateToPublication, id, opening)
    const isDamaged: boolean = yield call(hasLostPages, opening.manifest)
    const canBeFetched = isInternetAccessible() && Boolean(read(selectPublication(id)))
    // What is left of an edition is better than nothing.
    if (opening.manifest && !(isDamaged && canBeFetched)) return
    if (canBeFetched) yield* forgetDamagedEdition(id)
  }
  yield putResolve(addToPubQueue({id, openAfterDownloading: true, downloadType: EDownloadType.MANUAL_DOWNLOAD}))
}

/** Where it is open already, its pages come back one by one. */
function* forgetDamagedEdition(id: PublicationIdentifier) {
  FileLog.error('Files of a downloaded edition are gone: fetching it again', {...id})
  showAlert({title: t('captions.pagesMissing'), message: t('captions.editionFetchedAgain'), cancelable: true})
  yield putResolve(removePublicationsStatus([id]))
  yield call(forgetFilesOf, id)
}
