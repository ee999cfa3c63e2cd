import {createAction} from '@reduxjs/toolkit'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {ContentPackages, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {createOpenRequest, type OpenRequest} from '#/core/navigation/open-request'

export interface FetchedPublicationList {
  contentPackagePublications: ContentPackages
  downloadToken: string
  currentSelectedDownloadTokens: Set<string>
  /** All editions with a download record, including incomplete ones. */
  downloadedPublications: PublicationRecord[]
}

export const contentPackagePublicationsReset = createAction('CONTENT_PACKAGE_PUBLICATIONS_RESET')
/** The payload is the download token. */
export const fetchPublicationsStart = createAction<string>('FETCH_PUB_START')
export const fetchPublicationsSuccess = createAction<FetchedPublicationList>('FETCH_PUB_SUCCESS')
export const fetchPublicationsFail = createAction<unknown>('FETCH_PUB_FAIL')
/** The request for this download token has ended, so the next one can start. */
export const unblockFetchPublications = createAction<string>('RESUME_FETCH_PUB')
/**
 * `followedFrom` is passed if a link or notification opens the edition. Otherwise, the user has pressed the edition in the kiosk.
 */
export const showPublication = createAction('SHOW_PUB', (payload: PublicationIdentifier, followedFrom?: OpenRequest) => ({
  payload,
  meta: {openRequest: followedFrom ?? createOpenRequest(), ...(followedFrom && {isFromLink: true})},
}))
export const deletePublicationFromDict = createAction<PublicationIdentifier>('DELETE_PUB_FROM_LIST')
export const deletePublicationsFromDict = createAction<PublicationIdentifier[]>('DELETE_PUBS_FROM_LIST')
