import {type Action, isAnyOf} from '@reduxjs/toolkit'
import type {Channel, SagaIterator} from 'redux-saga'
import {actionChannel, call, take} from 'redux-saga/effects'

import {getPublicError, TError} from '#/backend/errors/coded-error'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import {getIdentifierBeforeDash, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest, markAsComplete} from '#/catalogue/stored-manifests'
import {Store} from '#/core/store/store'
import {typedCall} from '#/core/store/typed-effects'
import * as actions from '#/downloads/actions'
import {withdrawFiles} from '#/downloads/asset-queue/asset-queue'
import {getAutomaticDownloadObserver} from '#/downloads/automatic-download'
import {isFailAction} from '#/downloads/edition-ends'
import {getUnfinishedFiles} from '#/downloads/files/edition-files'
import {deleteFileRecords} from '#/downloads/lifecycle/file-records'
import {progressIsComplete} from '#/downloads/state/predicates'
import {selectDownloadPublication} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {isCancelledTransfer} from '#/downloads/transfer/transfer-failure'

const isFileFailure = isAnyOf(
  actions.downloadContentFail,
  actions.downloadPageFail,
  actions.downloadCardFail,
  actions.downloadNextGenFail,
)

const canEndDownload = (action: Action) =>
  actions.increaseReceivedDownloadPublication.match(action) ||
  actions.forceFinishDownloadPublication.match(action) ||
  isFailAction(action)

async function usesReaderEngine(publicationId: string, readerVersion: string) {
  const manifest = await getPublicationManifest(publicationId)
  return manifest !== undefined && String(manifest.readerVersion) === String(readerVersion)
}

/** Returns the error if the action ends the download of this edition. */
function* getDownloadError({publicationId}: PublicationIdentifier, action: Action): SagaIterator<TError | undefined> {
  if (actions.noPagesInPublicationError.match(action)) {
    return action.payload.publicationId === publicationId ? new TError('E03003') : undefined
  }
  if (actions.manifestDownloadError.match(action)) {
    return action.payload.publicationId === publicationId ? new TError('E03007', action.payload.error) : undefined
  }
  if (actions.manifestSaveError.match(action)) return action.payload === publicationId ? new TError('E03006') : undefined
  if (actions.forceCancelDownloadPublication.match(action)) {
    return action.payload.publicationId === publicationId ? new TError('E04005') : undefined
  }
  // Cancelled transfers are ignored, because they belong to an earlier download of the same edition.
  if (!isFileFailure(action) || isCancelledTransfer(action.payload.error)) return undefined
  const {id: fileId, error} = action.payload
  // Several editions share a reader engine, so this failure contains the version of the engine, not the id of an edition.
  if (actions.downloadNextGenFail.match(action)) {
    return (yield* typedCall(usesReaderEngine, publicationId, fileId)) ? getPublicError(error, 'D02001') : undefined
  }
  // The ids of all other files begin with the id of their edition and a dash.
  return getIdentifierBeforeDash(fileId) === publicationId ? getPublicError(error, 'D02002') : undefined
}

/**
 * Called when the count of received files is complete. Returns whether all files are recorded as stored. If not, the count is
 * corrected: it can be too high, because a file that was deleted and fetched again is counted twice. Throws if the manifest is
 * missing: if the disk is almost full, browsers delete all data of the app, even while it is running.
 */
async function checkRecordsAndCorrectCount(id: PublicationIdentifier) {
  const manifest = await getPublicationManifest(id.publicationId)
  const {total = 0} = selectNow(selectDownloadPublication(id)) ?? {}
  const unfinishedCount = manifest ? getUnfinishedFiles(manifest).length : total
  if (unfinishedCount)
    await Store.dispatch(actions.setTotalDownloadPublication({id, payload: {received: total - unfinishedCount}}))
  if (!manifest) throw new Error('The manifest was deleted during the download')
  return !unfinishedCount
}

/** Returns when every file of the edition is stored. Throws the error that ends the download. */
export function* waitUntilPublicationIsDownloaded(id: PublicationIdentifier, filters?: ArticleFilter) {
  const getRecord = () => selectNow(selectDownloadPublication(id))
  // The channel buffers the actions that are dispatched while a failure is being examined.
  const endActions: Channel<Action> = yield actionChannel(canEndDownload)
  try {
    // The file records aren't checked here: a downloaded edition no longer has any, so all its files would seem to be missing.
    let isComplete = progressIsComplete(getRecord())
    while (!isComplete) {
      const action: Action = yield take(endActions)
      if (isFailAction(action)) {
        const failure = yield* typedCall(getDownloadError, id, action)
        if (failure) throw failure
      } else if ((getRecord()?.received ?? 0) % 10 === 0) {
        // After every tenth file.
        getAutomaticDownloadObserver().persistState()
      }
      // A download for a single article (`filters`) fetches only some files of the edition.
      isComplete = progressIsComplete(getRecord()) && (Boolean(filters) || (yield* typedCall(checkRecordsAndCorrectCount, id)))
    }
  } finally {
    endActions.close()
  }
  if (filters) return
  // A continued download queues all files of the edition, including those that were already stored. They are removed from the
  // queue, because otherwise they would be fetched again after their records are deleted below.
  withdrawFiles(id)
  yield call(markAsComplete, id.publicationId)
  // From now on the record of the edition replaces the records of its files.
  yield call(deleteFileRecords, id)
}
