import {call} from 'redux-saga/effects'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationPageIndex} from '#/core/device-keys/reading-positions'
import {EDownloadType} from '#/core/vocabularies'
import {logDownloadStep, reportDownloadEvent} from '#/downloads/edition/download-log'
import {Buffer} from '#/downloads/publication-queue/buffer'
import {navigateToPublication} from '#/downloads/show/navigate-to-publication'
import {selectIsAnyPubOpen} from '#/downloads/shown-edition'

/** Opens an edition of which the first pages are here, unless the reader reads or waits for another one. */
export function* openProgressive(id: PublicationIdentifier, numberOfPages: number, startTime: number) {
  if (!Buffer.isEmpty() || selectIsAnyPubOpen()) return
  const startPageIndex: number = yield call(getPublicationPageIndex, id.publicationId)
  const event = 'OPENED_PUBLICATION_PROGRESSIVE'
  reportDownloadEvent(event, id, {pageIndices: [startPageIndex]})
  const duration = Date.now() - startTime
  logDownloadStep(event, id, {downloadType: EDownloadType.MANUAL_DOWNLOAD}, {numberOfPages, duration})
  yield call(navigateToPublication, id)
}
