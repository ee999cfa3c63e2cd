import {config} from '#/core/config/config'
import type {
  AssetDownloadStates,
  DeletionInfo,
  PublicationDownloadState,
  PublicationDownloadStates,
} from '#/downloads/download.types'

/** The stored state of the first releases, which had one record per issue instead of one per edition. */
export interface OldState {
  download?: {
    contentPackages?: Record<string, object>
    contentPackageThumbs?: AssetDownloadStates
    publications?: Record<string, object>
  }
  contentPackages?: {list?: Record<string, {version?: number; thumbnailId?: number | string}>}
  contentPackagePublications?: Record<string, {contentPackagePublication?: {publicationID?: number | string}[]}>
}

/** The files of these editions have a layout that can't be read any more. */
const REMOVE_AT_LAUNCH: DeletionInfo = {
  toDelete: true,
  originalManifestVersion: 0,
  alertTitle: 'Attention, removing publications',
  alertMessage:
    'Dear user, we have our data structure to provide a more performant user experience. To ensure proper app functionality, ' +
    'downloaded publications are being removed to avoid corrupt file structures. We sincerely apologize for this inconvenience.',
}

/** Converts the records of issues (`contentPackage`) to records of editions (`publication`). */
export function getPublicationsDownloadedFromOldStateAndRemoveMismatching(state: OldState): {
  publications: PublicationDownloadStates
} {
  const convertRecord = ([contentPackageId, oldRecord]: [string, object]): [string, PublicationDownloadState] => {
    const [firstPublication] = state.contentPackagePublications?.[contentPackageId]?.contentPackagePublication ?? []
    const publicationId = String(firstPublication?.publicationID ?? contentPackageId)
    const id = {contentPackageId, publicationId, downloadToken: config.region.downloadToken}
    // The first releases named folders after issues, so the files can only be read if the edition has the same id.
    const areFilesUnreadable = publicationId !== contentPackageId
    if (areFilesUnreadable) {
      return [publicationId, {isDownloaded: false, isDownloading: false, ...id, deletionInfo: REMOVE_AT_LAUNCH}]
    }
    const version = state.contentPackages?.list?.[contentPackageId]?.version
    // Some of these states also contain a record of the edition itself, which takes precedence over the record of the issue.
    const editionRecord = state.download?.publications?.[publicationId]
    return [publicationId, {...oldRecord, ...id, version, ...editionRecord}]
  }
  return {publications: Object.fromEntries(Object.entries(state.download?.contentPackages ?? {}).map(convertRecord))}
}

/** The first releases recorded a cover by the id of its issue. Now the key is the id of the cover itself. */
export function getThumbsDownloadedFromOldState(state: OldState): AssetDownloadStates {
  const thumbs = Object.entries(state.download?.contentPackageThumbs ?? {})
  return Object.fromEntries(
    thumbs.flatMap(([contentPackageId, record]) => {
      const thumbnailId = state.contentPackages?.list?.[contentPackageId]?.thumbnailId
      return thumbnailId ? [[String(thumbnailId), record]] : []
    }),
  )
}
