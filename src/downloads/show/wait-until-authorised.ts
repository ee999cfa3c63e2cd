import type {Action} from '@reduxjs/toolkit'
import {take} from 'redux-saga/effects'

import {isSamePublication, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {addDownloadInProgress, cancelPubOrchestratorFromQueue} from '#/downloads/actions'
import {PublicationOnError} from '#/downloads/edition-ends'

/** Waits for the response of the backend. Returns whether the download was allowed. */
export function* waitUntilDownloadAuthorized(id: PublicationIdentifier) {
  const isAuthorised = (action: Action) =>
    addDownloadInProgress.match(action) && isSamePublication(action.payload.publicationId, id)
  const isCancelled = (action: Action) =>
    cancelPubOrchestratorFromQueue.match(action) && action.payload.publicationId === id.publicationId
  const answer: Action = yield take([isAuthorised, isCancelled, PublicationOnError(id)])
  return isAuthorised(answer)
}
