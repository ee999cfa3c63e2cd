import {putResolve} from 'redux-saga/effects'

import {setPublication, setTotalDownloadPublication} from '#/downloads/actions'
import {getTotalNumberDownloadableFiles} from '#/downloads/files/edition-files'
import {selectNextGenDownloadState} from '#/downloads/state/file-selectors'
import {finishedZippableDownload} from '#/downloads/state/predicates'
import {read} from '#/downloads/state/read-state'

/** Begins the count of an edition. An engine that is here already is one of its files, and nobody will count it. */
export function* setPublicationFlow({manifest, id}: ReturnType<typeof setPublication>['payload']) {
  const total = getTotalNumberDownloadableFiles(manifest)
  // None of none would pass for a complete edition.
  if (!total) return
  const hasEngine = !manifest.isHtmlBundle && finishedZippableDownload(read(selectNextGenDownloadState(manifest.readerVersion)))
  yield putResolve(setTotalDownloadPublication({id, payload: {total, received: hasEngine ? 1 : 0}}))
}
