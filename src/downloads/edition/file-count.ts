import {putResolve} from 'redux-saga/effects'

import {setPublication, setTotalDownloadPublication} from '#/downloads/actions'
import {getTotalNumberDownloadableFiles} from '#/downloads/files/edition-files'
import {selectNextGenDownloadState} from '#/downloads/state/file-selectors'
import {finishedZippableDownload} from '#/downloads/state/predicates'
import {selectNow} from '#/downloads/state/select-now'

/** Begins the count of an edition. An engine that is here already is one of its files, and nobody will count it. */
export function* setPublicationFlow({manifest, id}: ReturnType<typeof setPublication>['payload']) {
  const total = getTotalNumberDownloadableFiles(manifest)
  const hasEngine =
    !manifest.isHtmlBundle && finishedZippableDownload(selectNow(selectNextGenDownloadState(manifest.readerVersion)))
  const received = hasEngine ? 1 : 0
  // Where nothing is to come nothing would tell that all has come, either: the last check ends such an edition.
  if (received < total) yield putResolve(setTotalDownloadPublication({id, payload: {total, received}}))
}
