import {createAction, prepareAutoBatched, SHOULD_AUTOBATCH} from '@reduxjs/toolkit'

import type {ConfirmDownloadBody, FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {
  AcceptedPubQueueRequest,
  ConfirmDownloadRequest,
  DownloadInProgressRecord,
  PublicationDownloadState,
  PubQueueRequest,
  RenewedPart,
} from '#/downloads/download.types'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'

/**
 * The actions with which the parts of a download communicate with each other and with the rest of the app.
 *
 * Their order for an edition:
 * 1. ADD_PUB_TO_QUEUE requests the edition. SET_DL_PUB_START records that the request was accepted.
 * 2. When it is the edition's turn, DL_PUB_START requests the backend's permission. If the edition should open, DL_OPEN_PUB comes
 *    first.
 * 3. ADD_DOWNLOAD_IN_PROGRESS records the permission. DL_PUBLICATION fetches the manifest.
 * 4. SET_PUBLICATION sets the number of files. ADD_TO_ASSET_QUEUE queues them.
 * 5. Exactly one of FINISHED_DL_PUBLICATION, SET_FAILED_PUB_DL and CANCEL_PUB_FROM_QUEUE ends the download.
 */

/**
 * Creates an action about a single file. An edition has hundreds of files, so the store notifies its subscribers only once for
 * several of these actions. Reducers and sagas still receive each action immediately.
 */
const createFileAction = <Payload>(type: string) => createAction(type, prepareAutoBatched<Payload>())

/**
 * Adds the time of the request: the retention period of an old edition starts when it is downloaded, not when it was published.
 */
const withRequestTime = <Payload>(payload: Payload) => ({payload, meta: {askedAt: Date.now()}})

interface Failure {
  id: string
  error: unknown
}

interface PublicationFailure {
  id: PublicationIdentifier
  error: unknown
}

// Publication queue
export const addToPubQueue = createAction<PubQueueRequest>('ADD_PUB_TO_QUEUE')
export const cancelPubOrchestratorFromQueue = createAction<PublicationIdentifier>('CANCEL_PUB_FROM_QUEUE')
export const setDownloadPublicationStart = createAction(
  'SET_DL_PUB_START',
  withRequestTime<{id: PublicationIdentifier; isSingleArticleOpen?: boolean}>,
)
/** Dispatched when the backend has allowed a new download of an edition that is already on the device. */
export const renewPublication = createAction('RENEW_PUB', withRequestTime<{id: PublicationIdentifier; part: RenewedPart}>)
export const downloadPublicationStart = createAction<AcceptedPubQueueRequest>('DL_PUB_START')
export const downloadAndOpenPublication = createAction<AcceptedPubQueueRequest>('DL_OPEN_PUB')

// Download of an edition. Actions are logged, so they must not contain the cookies of the credentials.
export const downloadPublication = createAction<{
  id: PublicationIdentifier
  credentials: FileAddressPatterns
  filters?: ArticleFilter
}>('DL_PUBLICATION')
export const setPublication = createAction<{manifest: AManifest; id: PublicationIdentifier}>('SET_PUBLICATION')
export const setTotalDownloadPublication = createAction(
  'SET_TOTAL_DOWNLOAD_PUBLICATION',
  withRequestTime<{id: PublicationIdentifier; payload: Partial<PublicationDownloadState>}>,
)
export const increaseReceivedDownloadPublication = createFileAction<PublicationIdentifier>(
  'INCREASE_RECEIVED_DOWNLOAD_PUBLICATION',
)
export const finishedDownloadPublication = createAction<{id: PublicationIdentifier; version?: number}>('FINISHED_DL_PUBLICATION')
export const setPublicationFailedDownload = createAction<PublicationFailure>('SET_FAILED_PUB_DL')
export const setPageFailedDownload = createAction<PublicationFailure>('SET_FAILED_PAGE_DL')
export const noPagesInPublicationError = createAction<PublicationIdentifier>('NO_PAGES_IN_PUBLICATION_ERROR')
export const manifestDownloadError = createAction<{publicationId: string; error: unknown}>('MANIFEST_DOWNLOAD_ERROR')
export const manifestSaveError = createAction<string>('MANIFEST_SAVE_ERROR')

// Completion check ("graceful" in names): if the count of received files doesn't reach its total, this decides whether the
// download is complete, has failed, or must be checked again. `currentDelay` is the time before this check in milliseconds, and
// `currentRetries` the number of earlier checks. `publicationPageId` is set if only this page is downloaded, for an article.
export const handleGracefulDownload = createAction<{
  manifest: AManifest
  pubId: PublicationIdentifier
  publicationPageId?: number
  currentDelay?: number
  currentRetries?: number
}>('HANDLE_GRACEFUL_DOWNLOAD')
export const forceFinishDownloadPublication = createAction<PublicationIdentifier>('FORCE_FINISH_DL_PUBLICATION')
export const forceCancelDownloadPublication = createAction<PublicationIdentifier>('FORCE_CANCEL_DL_PUBLICATION')

// File queue
export const addToAssetQueue = createAction<ADownloadableFile[] | {publicationPageId: number; assets: ADownloadableFile[]}>(
  'ADD_TO_ASSET_QUEUE',
)
export const cancelPubFromAssetQueue = createAction<PublicationIdentifier>('CANCEL_ASSET_FROM_QUEUE')
export const pauseAssetQueue = createAction('PAUSE_ASSET_QUEUE')
export const restartAssetQueue = createAction('RESTART_ASSET_QUEUE')

// Reports to the backend
export const confirmDownloadStart = createAction<ConfirmDownloadRequest>('CONFIRM_DOWNLOAD_START')
export const addDownloadInProgress = createAction<DownloadInProgressRecord>('ADD_DOWNLOAD_IN_PROGRESS')
export const removeDownloadInProgress = createAction<number>('REMOVE_DOWNLOAD_IN_PROGRESS')
export const addFailedConfirmDownload = createAction<ConfirmDownloadBody>('ADD_FAILED_CONFIRM_DOWNLOAD')
export const addFailedConfirmDownloads = createAction<Record<string, ConfirmDownloadBody>>('ADD_FAILED_CONFIRM_DOWNLOADS')
export const removeFailedConfirmDownload = createAction<number>('REMOVE_FAILED_CONFIRM_DOWNLOAD')
export const retryFailedConfirmDownloads = createAction('RETRY_FAILED_CONFIRM_DOWNLOADS')
export const sendAbortedConfirmDownloads = createAction('SEND_ABORTED_CONFIRM_DOWNLOADS')

// Removal. "Archive" means deleting the files of certain editions. "Purge" means deleting everything that is no longer needed.
export const downloadReset = createAction('DL_RESET')
export const removePublicationsStatus = createAction<PublicationIdentifier[]>('REMOVE_PUBS_STATUS')
export const archivePublications = createAction<PublicationIdentifier[]>('ARCHIVE_PUBS')
export const archiveAllPublications = createAction('ARCHIVE_ALL_PUB')
export const purgePublications = createAction('PURGE_PUB')
export const removeExpiredPublications = createAction('REMOVE_EXPIRED_PUB')
export const removePublicationsFlaggedForDeletion = createAction('REMOVE_FLAGGED_PUBS')

// Dispatched by other features
export const triggerAutomaticDownload = createAction<{guid: string; resolve?: (hasNews?: boolean) => void}>(
  'TRIGGER_AUTOMATIC_DOWNLOAD',
)
export const openPublicationFromDeeplink = createAction<string>('OPEN_PUBLICATION_FROM_DEEPLINK')
export const openArticleFromDeeplink = createAction<string>('OPEN_ARTICLE_FROM_DEEPLINK')

/**
 * Records several files as received or unpacked with a single dispatch. The payload lists the actions that would otherwise be
 * dispatched one by one.
 */
export const recordFiles = createAction<{type: string; payload: string}[]>('RECORD_FILES')

// Actions for single files. The download state has one map for each kind of file (`pages`, `contentItems` …), and each group of
// actions below changes one of these maps. The payload is usually the key of the file in the map.
export const downloadPageStart = createFileAction<string>('DL_PAGE_START')
export const downloadPageSuccess = createFileAction<string>('DL_PAGE_SUCCESS')
export const downloadPageFail = createAction<Failure>('DL_PAGE_FAIL')
export const deletePagesForPublication = createAction<string>('DELETE_PAGES_FOR_PUBLICATION')
export const downloadPageReset = createAction('DL_PAGE_RESET')
export const setHTMLBundleUnzipped = createFileAction<string>('SET_HTML_BUNDLE_UNZIPPED')

export const downloadContentStart = createFileAction<string>('DL_CONTENT_START')
export const downloadContentSuccess = createFileAction<string>('DL_CONTENT_SUCCESS')
export const downloadContentFail = createAction<Failure>('DL_CONTENT_FAIL')
export const deleteContentForPublication = createAction<string>('DELETE_CONTENT_FOR_PUBLICATION')
export const downloadContentReset = createAction('DL_CONTENT_RESET')
export const setContentUnzipped = createFileAction<string>('SET_CONTENT_UNZIPPED')

export const downloadCardStart = createFileAction<string>('DL_CARD_START')
export const downloadCardSuccess = createFileAction<string>('DL_CARD_SUCCESS')
export const downloadCardFail = createAction<Failure>('DL_CARD_FAIL')
export const deleteCardsForPublication = createAction<string>('DELETE_CARDS_FOR_PUBLICATION')
export const downloadCardReset = createAction('DL_CARD_RESET')

export const downloadNextGenStart = createFileAction<string>('DL_NG_START')
export const downloadNextGenSuccess = createFileAction<string>('DL_NG_SUCCESS')
export const downloadNextGenFail = createAction<Failure>('DL_NG_FAIL')
export const deleteNextGen = createAction<string>('DELETE_NG')
export const downloadNextGenReset = createAction('DL_NG_RESET')
export const setNextGenUnzipped = createFileAction<string>('SET_NG_UNZIPPED')

type PageId = string | number
/** `version` is that of the edition to which the cover belongs. */
export const downloadPublicationThumbSuccess = createAction(
  'DL_PUB_THUMB_SUCCESS',
  (payload: PageId, version?: number | string) => ({
    payload,
    meta: {[SHOULD_AUTOBATCH]: true, version},
  }),
)
export const downloadPublicationThumbFail = createAction<{id: PageId; error: unknown}>('DL_PUB_THUMB_FAIL')
export const deletePublicationThumbs = createAction<{thumbnailPublicationPageId: PageId}[]>('DELETE_PUB_THUMBS')
/** The payload lists the covers whose editions are missing from all publication lists. */
export const markUnlistedThumbs = createAction('NOTE_UNLISTED_PUB_THUMBS', (payload: string[]) => ({
  payload,
  meta: {at: Date.now()},
}))
export const downloadPublicationThumbReset = createAction('DL_PUB_THUMB_RESET')

// Actions that continue or end a download after a login or an authorisation
type PendingAction = {type: string; payload?: unknown}
interface RejectedDownload {
  id: PublicationIdentifier
  downloadType: PubQueueRequest['downloadType']
  shouldShowPopup: boolean
}
export const loginCallbackRefuse = createAction<() => unknown>('LOGIN_CALLBACK_REFUSE')
export const authorizationErrorCallback = createAction<RejectedDownload & {error: unknown}>('AUTHORIZATION_ERROR_CALLBACK')
export const authenticationErrorCallback = createAction<RejectedDownload & {action: PendingAction}>(
  'AUTHENTICATION_ERROR_CALLBACK',
)
export const reAuthenticationErrorCallback = createAction<RejectedDownload & {action: PendingAction; error: unknown}>(
  'REAUTHENTICATION_ERROR_CALLBACK',
)
