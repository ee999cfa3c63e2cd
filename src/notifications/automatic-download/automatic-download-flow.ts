import type {Action} from '@reduxjs/toolkit'
import {call, put, select, take} from 'redux-saga/effects'

import {EDownloadType} from '#/backend/downloads/download-enums'
import type {TError} from '#/backend/errors/coded-error'
import {openSessionFail, openSessionStart, openSessionSuccess} from '#/backend/user/user-info-actions'
import {selectRegionCode} from '#/backend/user/user-selectors'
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
import {addToPubQueue, type triggerAutomaticDownload} from '#/downloads/actions'
import {selectIsDownloaded} from '#/downloads/state/publication-selectors'

import {AutomaticDownloadService} from './automatic-download-service'
import {isEligibleForAutomaticDownload} from './eligibility'

let isChoosing = false

/** Handles a silent push message: downloads the newest edition if the user's settings allow it. */
export function* triggerAutomaticDownloadFlow({payload: {guid, resolve}}: ReturnType<typeof triggerAutomaticDownload>) {
  if (isChoosing) return resolve?.()
  isChoosing = true
  AutomaticDownloadService.startAutomaticDownload(guid, resolve)
  let id: PublicationIdentifier | undefined
  try {
    id = yield call(chooseEdition, guid)
  } catch (error) {
    reportFailure('The automatic download failed', error)
  } finally {
    isChoosing = false
  }
  if (!id) return AutomaticDownloadService.finishAutomaticDownload(guid)
  // The download calls `finishAutomaticDownload()` itself when it ends.
  yield put(addToPubQueue({id, downloadType: EDownloadType.AUTOMATIC_DOWNLOAD, openAfterDownloading: false, guid}))
  AutomaticDownloadService.persistState()
}

function* chooseEdition(guid: string) {
  const isEligible: boolean = yield call(isEligibleForAutomaticDownload, guid)
  DownloadLogger.info({action: isEligible ? 'AUTOMATIC_DOWNLOAD_ELIGIBLE' : 'AUTOMATIC_DOWNLOAD_NON_ELIGIBLE'})
  if (!isEligible) return undefined
  const isPrepared: boolean = yield call(prepareForAutomaticDownload, guid)
  AutomaticDownloadService.persistState()
  if (!isPrepared) return undefined
  const id: PublicationIdentifier | undefined = yield call(selectPublicationIdForAutomaticDownload, guid)
  return id
}

/** Opens a session and fetches the region's publication list. Returns false if either of them fails. */
function* prepareForAutomaticDownload(guid: string) {
  const region: string = yield select(selectRegionCode)
  if (!region) return false
  const fail = (status: 'S0302' | 'S0303', error: unknown) => {
    const {code, error: original} = (error ?? {}) as Partial<TError>
    AutomaticDownloadService.logAutomaticDownloadStatus(status, guid, {ErrorCode: code, Error: stringifyError(original ?? error)})
    return false
  }

  yield put(openSessionStart(false))
  const session: Action = yield take([openSessionSuccess, openSessionFail])
  if (openSessionFail.match(session)) return fail('S0302', session.payload)

  yield put(fetchPublicationsStart(region))
  const list: Action = yield take(endsListOf(region))
  if (fetchPublicationsFail.match(list)) return fail('S0303', list.payload)
  AutomaticDownloadService.logAutomaticDownloadStatus('S0301', guid)
  return true
}

/**
 * Matches the action that ends the request for a publication list. A successful response must have the list's token, because
 * other lists may be fetched at the same time.
 */
const endsListOf = (token: string) => (action: Action) =>
  fetchPublicationsFail.match(action) || (fetchPublicationsSuccess.match(action) && action.payload.downloadToken === token)

function* selectPublicationIdForAutomaticDownload(guid: string) {
  const region: string = yield select(selectRegionCode)
  const id: PublicationIdentifier | undefined = yield select(selectMostRecentNonPreviewMainPublicationId(region))
  const isDownloaded: boolean = id ? yield select(selectIsDownloaded(id)) : false
  AutomaticDownloadService.logAutomaticDownloadStatus(id ? (isDownloaded ? 'S0403' : 'S0401') : 'S0402', guid, {...id})
  return isDownloaded ? undefined : id
}
