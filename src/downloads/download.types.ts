import type {ConfirmDownloadBody, DownloadAuthorisation, DownloadProgressPayload} from '#/backend/downloads/download-calls.types'
import type {EConfirmDownloadStatus, EDownloadType} from '#/backend/downloads/download-enums'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {OpenRequest} from '#/core/navigation/open-request'

/** The download record of a file. It is created when the file is requested. */
export interface AssetDownloadState {
  isDownloaded?: boolean
  isUnzipped?: boolean
  error?: unknown
  /** Only for covers: the version of the edition. Covers that were fetched by an earlier release have none. */
  version?: number | string
  /** Only for covers: when the edition was first missing from the publication lists, in milliseconds since 1970. */
  unlistedSince?: number
}

export type AssetDownloadStates = Record<string, AssetDownloadState>

/** Marks an edition that an old release stored in a different folder layout. Such editions are removed when the app starts. */
export interface DeletionInfo {
  toDelete: boolean
  originalManifestVersion: number
  alertTitle: string
  alertMessage: string
}

/**
 * What is fetched when an edition that is already on the device is downloaded again: only its missing files, or all files of
 * another version.
 */
export type RenewedPart = 'lostFiles' | 'everything'

/** The download record of an edition. Records are stored by publication id. */
export interface PublicationDownloadState {
  downloadToken?: string
  contentPackageId?: string
  publicationId?: string
  isDownloading?: boolean
  isDownloaded?: boolean
  /** The last download was for a single article and fetched only its page. */
  isSingleArticleOpen?: boolean
  version?: number
  /** When this version was last requested, in milliseconds since 1970. Fetching missing files doesn't change it. */
  askedAt?: number
  received?: number
  total?: number
  error?: unknown
  /** The last download failed, possibly because of the manifest. The next download fetches a new manifest. */
  isManifestInDoubt?: boolean
  deletionInfo?: DeletionInfo
  /**
   * Set while an edition that was already on the device is downloaded again. If this download fails, the record is reset to
   * `before`.
   */
  renewal?: {part: RenewedPart; before: PublicationDownloadState}
}

export type PublicationDownloadStates = Record<string, PublicationDownloadState>

/** An authorised download whose result isn't reported yet. */
export interface DownloadInProgressRecord extends DownloadAuthorisation {
  token: string
  publicationId: PublicationIdentifier
  downloadType: EDownloadType
}

export interface ConfirmQueueState {
  /** Reports that could not be sent, by download id. */
  queue: Record<string, ConfirmDownloadBody>
  downloadsInProgress: Record<string, DownloadInProgressRecord>
}

export interface DownloadState {
  publicationThumbs: AssetDownloadStates
  nextGen: AssetDownloadStates
  pages: AssetDownloadStates
  contentItems: AssetDownloadStates
  cards: AssetDownloadStates
  confirmQueue: ConfirmQueueState
  publications: PublicationDownloadStates
}

/** The part of the state tree that the download selectors read. */
export interface WithDownloads {
  download: DownloadState
}

export interface AssetQueueState {
  isPaused: boolean
}

export interface WithAssetQueue {
  assetQueue: AssetQueueState
}

/** A request to download an edition. */
export interface PubQueueRequest {
  id: PublicationIdentifier
  downloadType: EDownloadType
  openAfterDownloading: boolean
  isSingleArticleOpen?: boolean
  filters?: ArticleFilter
  /**
   * Determines whether the edition may still open when it is ready. It doesn't open if the user has opened something else since
   * this request.
   */
  openRequest?: OpenRequest
  /**
   * The edition was requested by a link or a push message, so it opens as soon as it is ready. An edition that was tapped in the
   * kiosk opens only if no other edition was queued or being downloaded at the time of the tap.
   */
  isFromLink?: boolean
  /** Id of an automatic download. */
  guid?: string
}

/** A request that was added to the publication queue. */
export interface AcceptedPubQueueRequest extends PubQueueRequest {
  /** No other edition was queued or being downloaded at the time of the request. */
  isSinglePubOpen?: boolean
  /** The device has an older version of the edition. */
  isUpdate?: boolean
  /** What is downloaded again. Only set if the edition is already on the device. */
  renewedPart?: RenewedPart
}

export interface ConfirmDownloadRequest {
  id: PublicationIdentifier
  downloadStatus: EConfirmDownloadStatus
  downloadId?: number
  isPreview?: boolean
  downloadType?: EDownloadType
  /** In seconds, or -1 for an aborted download. */
  fullDownloadTime?: number
  downloadProgress: DownloadProgressPayload
}
