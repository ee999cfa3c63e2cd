import {putResolve} from 'redux-saga/effects'

import type {EDownloadType} from '#/backend/downloads/download-enums'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {errorToLoggingPayload, getPublicError, type TError} from '#/backend/errors/coded-error'
import {closeButton, ErrorCodes} from '#/backend/errors/error-alerts'
import {logout} from '#/backend/user/user-info-actions'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {stringifyError} from '#/core/failures/stringify-error'
import {AuthenticationLogger, DownloadLogger} from '#/core/logging/typed-loggers'
import {cancelPubOrchestratorFromQueue} from '#/downloads/actions'
import {getAutomaticDownloadObserver} from '#/downloads/automatic-download'
import type {AcceptedPubQueueRequest} from '#/downloads/download.types'
import {scheduleArticleRequestsAfterCancel} from '#/downloads/publication-queue/awaited-articles'
import {clearPubQueue} from '#/downloads/publication-queue/cancelling'
import {createDownloadLogFields} from '#/downloads/log-fields'
import {isAutomaticDownload, isManualDownload} from '#/downloads/state/predicates'
import {selectHasError} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/**
 * A download request that the backend has rejected. `shouldShowPopup` is false if the user has already seen an error for this
 * edition.
 */
export interface RejectedRequest {
  id: PublicationIdentifier
  downloadType: EDownloadType
  shouldShowPopup: boolean
}

const NOT_AUTHENTICATED: ErrorCode = 'E01012'
const NO_ACCESS_TO_EDITION: ErrorCode = 'E01004'
const NEW_LOGIN_NEEDED: ErrorCode[] = ['E01008', 'E02005', 'E02006', 'E02012', 'E02013', 'E06002', 'E06003', 'E01010']

const showNotAuthenticated = () => ErrorCodes.codeAlert('E15001', closeButton())

/**
 * Handles a download request that the backend has rejected. Each branch ends by dispatching a cancel action, which also cancels
 * this saga.
 */
export function* handleRequestDownloadError(originalError: unknown, {id, downloadType, guid}: AcceptedPubQueueRequest) {
  const error = getPublicError(originalError, 'E01001')
  const rejectedRequest = {id, downloadType, shouldShowPopup: !selectNow(selectHasError(id))}
  if (isAutomaticDownload(downloadType)) {
    getAutomaticDownloadObserver().logAutomaticDownloadStatus(/* rejected */ 'S0504', guid, {Error: stringifyError(error)})
    // The functions below show no alert for automatic downloads. If the user is waiting for an article of this edition, it is
    // requested again after the cancel.
    yield* scheduleArticleRequestsAfterCancel(id)
  }
  logRejection(rejectedRequest, error)

  const code = error.getCode()
  if (code === NOT_AUTHENTICATED) yield* handleAuthenticationError(rejectedRequest)
  else if (NEW_LOGIN_NEEDED.includes(code)) yield* handleReAuthenticationError(rejectedRequest, error)
  else if (code === NO_ACCESS_TO_EDITION && isAutomaticDownload(downloadType)) yield* clearPubQueue(id)
  else yield* handleAuthorizationError(rejectedRequest, error)
}

function logRejection({id, downloadType}: RejectedRequest, error: TError) {
  const {contentPackageId: content_package_id, publicationId: publication_id, downloadToken: download_token} = id
  DownloadLogger.warn({
    action: 'DOWNLOAD_PUBLICATION_ERROR',
    ...createDownloadLogFields({download_type: downloadType, content_package_id, publication_id, download_token}),
    error: errorToLoggingPayload(error, 'handleRequestDownloadError'),
  })
}

export function* handleAuthenticationError({id, downloadType, shouldShowPopup}: RejectedRequest) {
  if (!isAutomaticDownload(downloadType) && shouldShowPopup) showNotAuthenticated()
  yield* clearPubQueue(id)
}

/**
 * Handles an error after which the user has to sign in again. In apps without user accounts (`authenticationLess`), nobody is
 * logged out. `withAlert()` shows the error immediately.
 */
export function* handleReAuthenticationError({id, downloadType, shouldShowPopup}: RejectedRequest, error: TError) {
  if (!config.authenticationLess) yield* automaticLogout(error, downloadType, 'handleReAuthenticationError')
  if (!isAutomaticDownload(downloadType) && shouldShowPopup) {
    if (config.authenticationLess) showNotAuthenticated()
    // Downloads for a single article, the third type, show no alert here.
    else if (isManualDownload(downloadType)) error.withAlert()
  }
  yield* clearPubQueue(id)
}

/** The backend has rejected only this edition, so the other editions stay in the queue. */
export function* handleAuthorizationError({id, downloadType, shouldShowPopup}: RejectedRequest, error: TError) {
  if (isManualDownload(downloadType) && shouldShowPopup) error.withAlert(closeButton())
  yield putResolve(cancelPubOrchestratorFromQueue(id))
}

function* automaticLogout(error: TError, downloadType: EDownloadType, component: string) {
  reportEvent(EAnalyticsEvent.AUTOMATIC_LOG_OUT, {error: stringifyError(error), component, downloadType})
  AuthenticationLogger.info({action: 'LOGOUT_AUTOMATIC', message: component})
  yield putResolve(logout())
}
