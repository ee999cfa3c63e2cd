import {useSelector} from 'react-redux'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {EDownloadStatus} from '#/downloads/download-status'
import type {WithDownloads} from '#/downloads/download.types'
import {selectHasLatestVersion, selectIsDownloaded, selectIsDownloading} from '#/downloads/state/publication-selectors'

type Id = PublicationIdentifier

export const selectDownloadStatus = (id: Id) => (state: WithDownloads) => {
  if (selectIsDownloaded(id)(state)) return EDownloadStatus.downloaded
  return selectIsDownloading(id)(state) ? EDownloadStatus.downloading : EDownloadStatus.notDownloaded
}

/** The edition is on the device, and the catalogue has a newer version of it. */
export const selectShouldDownloadLatestVersion = (id: Id) => (state: WithDownloads & WithPublicationLists) =>
  selectIsDownloaded(id)(state) && !selectHasLatestVersion(id)(state)

export const useDownloadStatus = (id: Id) => useSelector(selectDownloadStatus(id))

export const useShouldDownloadLatestVersion = (id: Id) => ({
  hasLatestVersion: useSelector(selectHasLatestVersion(id)),
  shouldDownloadLatestVersion: useSelector(selectShouldDownloadLatestVersion(id)),
})

export const usePublicationId = ({downloadToken, contentPackageId, publicationId}: Id): Id => ({
  downloadToken,
  contentPackageId,
  publicationId,
})
