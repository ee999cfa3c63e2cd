import {createSelector, createSelectorCreator, lruMemoize} from 'reselect'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication, selectPublicationById} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {config} from '#/core/config/config'
import type {PublicationDownloadStates, WithDownloads} from '#/downloads/download.types'
import {getProgressFraction} from '#/downloads/state/predicates'

type Id = PublicationIdentifier

const selectDownloadPublications = (state: WithDownloads) => state.download.publications
export const selectDownloadPublication = (id: Id) => (state: WithDownloads) => state.download.publications[id.publicationId]

export const selectPublicationProgressExists = (id: Id) => (state: WithDownloads) => Boolean(selectDownloadPublication(id)(state))
export const selectIsDownloading = (id: Id) => (state: WithDownloads) =>
  Boolean(selectDownloadPublication(id)(state)?.isDownloading)
export const selectIsDownloaded = (id: Id) => (state: WithDownloads) =>
  Boolean(selectDownloadPublication(id)(state)?.isDownloaded)
/** What is being fetched for an edition that is already on the device: its missing files, or a new version. */
export const selectRenewedPart = (id: Id) => (state: WithDownloads) => selectDownloadPublication(id)(state)?.renewal?.part
export const selectHasError = (id: Id) => (state: WithDownloads) => Boolean(selectDownloadPublication(id)(state)?.error)
/**
 * Returns the identifier that a running download of the edition uses, or that a new download would use. Its download token may
 * differ from the one in `id`: an edition may be in several publication lists, and links don't contain the token.
 */
export const selectRunningIdentifier =
  (id: Id) =>
  (state: WithDownloads): Id => {
    const lastDownload = selectDownloadPublication(id)(state)
    const {downloadToken = ''} = lastDownload ?? {}
    // Links don't contain a token, so a new download uses that of the last one.
    if (!lastDownload?.isDownloading) return id.downloadToken ? id : {...id, downloadToken}
    // The actions of a running download are recognised by these three ids, so they are taken from its record.
    const {contentPackageId = id.contentPackageId} = lastDownload
    return {publicationId: id.publicationId, contentPackageId, downloadToken}
  }
export const selectDownloadInProgress = (state: WithDownloads) =>
  Object.values(state.download.publications).some(publication => publication.isDownloading)

/** A number from 0 to 1, rounded to two decimal places. */
export const selectDownloadPublicationProgressFraction = createSelector(
  [(state: WithDownloads, id: Id) => selectDownloadPublication(id)(state)],
  publication => (publication?.isDownloaded ? 1 : Math.round(getProgressFraction(publication) * 100) / 100),
)

/** Whether the edition is downloaded and the catalogue has no newer version of it. */
export const selectHasLatestVersion = (id: Id) => (state: WithDownloads & WithPublicationLists) => {
  const {isDownloaded, version} = selectDownloadPublication(id)(state) ?? {}
  const canCompareVersions = id.downloadToken && config.kiosk.showEditionVersionUpdate
  if (!isDownloaded || !canCompareVersions) return Boolean(isDownloaded)
  const issue = state.contentPackagePublications.dict[id.downloadToken]?.[id.contentPackageId]
  // The version of an unlisted edition may differ from that of its issue.
  const offeredVersion = (issue?.publications?.[id.publicationId] ?? issue)?.version
  // If one of the versions is unknown, the edition counts as up to date.
  if (!version) return true
  const isNewerOffered = parseInt(String(offeredVersion), 10) > version
  return !isNewerOffered
}

/** The version of an edition in the catalogue. */
export const selectOfferedVersion = (id: Id) => (state: WithPublicationLists) => {
  const publication = selectPublication(id)(state) ?? selectPublicationById(state, id.publicationId)
  return parseInt(String(publication?.version), 10) || undefined
}

/** Whether the catalogue has a newer version of an edition on the device. */
export const selectIsOutdated = (id: Id) => (state: WithDownloads & WithPublicationLists) =>
  selectIsDownloaded(id)(state) && !selectHasLatestVersion(id)(state)

const getIdentifiers = (publications: PublicationDownloadStates, isIncluded = (_id: string) => true) =>
  Object.entries(publications)
    .filter(([publicationId]) => isIncluded(publicationId))
    .map(([publicationId, {downloadToken, contentPackageId}]) => ({downloadToken, contentPackageId, publicationId}) as Id)
export const selectDownloadPublicationIdentifiers = (state: WithDownloads) => getIdentifiers(state.download.publications)

/** Returns the same array until an edition is added or removed. */
export const selectDownloadPublicationIdentifiersMemo = createSelectorCreator(lruMemoize, {
  equalityCheck: (previousPublications: PublicationDownloadStates, currentPublications: PublicationDownloadStates) =>
    Object.keys(previousPublications).join() === Object.keys(currentPublications).join(),
})([selectDownloadPublications], publications => getIdentifiers(publications))

/** Includes editions that are being downloaded again, because their old version is still on the device. */
export const selectFullyDownloadedPublicationIdentifiers = createSelector([selectDownloadPublications], publications =>
  getIdentifiers(publications, id => Boolean(publications[id]?.isDownloaded || publications[id]?.renewal?.before.isDownloaded)),
)
export const selectFullyDownloadedPublicationCount = (state: WithDownloads) =>
  selectFullyDownloadedPublicationIdentifiers(state).length

export const selectDownloadPublicationsToDelete = (state: WithDownloads) =>
  Object.values(state.download.publications).filter(publication => publication.deletionInfo?.toDelete)
