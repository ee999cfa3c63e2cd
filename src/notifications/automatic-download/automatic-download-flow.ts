import type {Action} from '@reduxjs/toolkit'
import {put, take} from 'redux-saga/effects'

import {getCurrentState} from '#/backend/developer-log'
import {EDownloadType} from '#/backend/downloads/download-enums'
import type {TError} from '#/backend/errors/coded-error'
import {openSessionFail, openSessionStart, openSessionSuccess} from '#/backend/user/user-info-actions'
import {selectRegionCode, selectUserId} from '#/backend/user/user-selectors'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectMostRecentNonPreviewMainPublicationId} from '#/catalogue/publication-lists/list-lookups'
import {
  fetchPublicationsFail,
  fetchPublicationsStart,
  fetchPublicationsSuccess,
} from '#/catalogue/publication-lists/publication-list-actions'
import {reportFailure} from '#/core/failures/report-failure'
import {stringifyError} from '#/core/failures/stringify-error'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import {typedCall, typedSelect} from '#/core/store/typed-effects'
import {addToPubQueue, type triggerAutomaticDownload} from '#/downloads/actions'
import {selectIsDownloaded} from '#/downloads/state/publication-selectors'

import {AutomaticDownloadService} from './automatic-download-service'
import {isEligibleForAutomaticDownload} from './eligibility'

let isSelecting = false

/**
 * Handles a silent push message: downloads the newest edition if the user's settings allow it. `attemptId` identifies this
 * attempt in the logs. `reportHandled` notifies the system that the message has been handled. The system may then close the app.
 */
export function* triggerAutomaticDownloadFlow({payload}: ReturnType<typeof triggerAutomaticDownload>) {
  const {guid: attemptId, resolve: reportHandled} = payload
  // While the edition for an earlier message is being selected, this message would select the same one.
  if (isSelecting) return reportHandled?.()
  isSelecting = true
  AutomaticDownloadService.startAutomaticDownload(attemptId, reportHandled)
  let id: PublicationIdentifier | undefined
  try {
    id = yield* typedCall(selectEdition, attemptId)
  } catch (error) {
    reportFailure('The automatic download failed', error)
  } finally {
    isSelecting = false
  }
  if (!id) return AutomaticDownloadService.finishAutomaticDownload(attemptId)
  // The download calls `finishAutomaticDownload()` itself when it ends.
  yield put(addToPubQueue({id, downloadType: EDownloadType.AUTOMATIC_DOWNLOAD, openAfterDownloading: false, guid: attemptId}))
  AutomaticDownloadService.persistState()
}

function* selectEdition(attemptId: string) {
  const isEligible = yield* typedCall(isEligibleForAutomaticDownload, attemptId)
  DownloadLogger.info({action: isEligible ? 'AUTOMATIC_DOWNLOAD_ELIGIBLE' : 'AUTOMATIC_DOWNLOAD_NON_ELIGIBLE'})
  if (!isEligible) {
    yield* fetchListIfOpen()
    return undefined
  }
  const isPrepared = yield* typedCall(prepareForAutomaticDownload, attemptId)
  // If only the list couldn't be fetched, the new session is still stored.
  AutomaticDownloadService.persistState()
  if (!isPrepared) return undefined
  return yield* typedCall(selectPublicationIdForAutomaticDownload, attemptId)
}

/** An open app would otherwise show the previous edition for up to an hour. */
function* fetchListIfOpen() {
  const region = yield* typedSelect(selectRegionCode)
  // Without a user id, no session has been opened yet, and the request needs one.
  const userId = yield* typedSelect(selectUserId)
  if (region && userId && getCurrentState() === 'FOREGROUND') yield put(fetchPublicationsStart(region))
}

/** Opens a session and fetches the region's publication list. Returns false if either of them fails. */
function* prepareForAutomaticDownload(attemptId: string) {
  const region = yield* typedSelect(selectRegionCode)
  if (!region) return false
  // S0302: the session couldn't be opened. S0303: the publication list couldn't be fetched.
  const reportFailedStep = (status: 'S0302' | 'S0303', error: unknown) => {
    const {code, error: originalError} = (error ?? {}) as Partial<TError>
    AutomaticDownloadService.logAutomaticDownloadStatus(status, attemptId, {
      ErrorCode: code,
      Error: stringifyError(originalError ?? error),
    })
    return false
  }

  yield put(openSessionStart(/* forceFresh */ false))
  const sessionAction: Action = yield take([openSessionSuccess, openSessionFail])
  if (openSessionFail.match(sessionAction)) return reportFailedStep('S0302', sessionAction.payload)

  yield put(fetchPublicationsStart(region))
  const listAction: Action = yield take(createListMatcher(region))
  if (fetchPublicationsFail.match(listAction)) return reportFailedStep('S0303', listAction.payload)
  AutomaticDownloadService.logAutomaticDownloadStatus('S0301', attemptId)
  return true
}

/**
 * Matches the action that ends the request for a publication list. A successful response must have the list's token, because
 * other lists may be fetched at the same time.
 */
const createListMatcher = (token: string) => (action: Action) =>
  fetchPublicationsFail.match(action) || (fetchPublicationsSuccess.match(action) && action.payload.downloadToken === token)

/** Returns the id of the newest edition, or undefined if there is none (S0402) or if it is already downloaded (S0403). */
function* selectPublicationIdForAutomaticDownload(attemptId: string) {
  const region = yield* typedSelect(selectRegionCode)
  const id = yield* typedSelect(selectMostRecentNonPreviewMainPublicationId(region))
  if (!id) {
    AutomaticDownloadService.logAutomaticDownloadStatus('S0402', attemptId)
    return undefined
  }
  const isDownloaded = yield* typedSelect(selectIsDownloaded(id))
  AutomaticDownloadService.logAutomaticDownloadStatus(isDownloaded ? 'S0403' : 'S0401', attemptId, {...id})
  return isDownloaded ? undefined : id
}
