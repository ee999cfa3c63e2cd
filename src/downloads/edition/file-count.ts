import {putResolve} from 'redux-saga/effects'

import {setPublication, setTotalDownloadPublication} from '#/downloads/actions'
import {getTotalNumberDownloadableFiles} from '#/downloads/files/edition-files'
import {selectNextGenDownloadState} from '#/downloads/state/file-selectors'
import {finishedZippableDownload} from '#/downloads/state/predicates'
import {selectNow} from '#/downloads/state/select-now'

/** Sets the number of files to fetch. A reader engine that is already on the device counts as received. */
export function* setPublicationFlow({manifest, id}: ReturnType<typeof setPublication>['payload']) {
  const total = getTotalNumberDownloadableFiles(manifest)
  const hasEngine =
    !manifest.isHtmlBundle && finishedZippableDownload(selectNow(selectNextGenDownloadState(manifest.readerVersion)))
  const received = hasEngine ? 1 : 0
  const hasFilesToFetch = received < total
  // If no file has to be fetched, the completion check (`handleGracefulDownloadFlow()`) sets the count and ends the download. It
  // would ignore a download whose count is already complete.
  if (hasFilesToFetch) yield putResolve(setTotalDownloadPublication({id, payload: {total, received}}))
}
