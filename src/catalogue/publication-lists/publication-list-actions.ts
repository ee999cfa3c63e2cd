import {createAction} from '@reduxjs/toolkit'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {ContentPackages, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {createOpenRequest, type OpenRequest} from '#/core/navigation/open-request'

export interface FetchedPublicationList {
  contentPackagePublications: ContentPackages
  downloadToken: string
  currentSelectedDownloadTokens: Set<string>
  /** Everything with a download record, complete or not. */
  downloadedPublications: PublicationRecord[]
}

export const contentPackagePublicationsReset = createAction('CONTENT_PACKAGE_PUBLICATIONS_RESET')
/** The payload: the download token. */
export const fetchPublicationsStart = createAction<string>('FETCH_PUB_START')
export const fetchPublicationsSuccess = createAction<FetchedPublicationList>('FETCH_PUB_SUCCESS')
export const fetchPublicationsFail = createAction<unknown>('FETCH_PUB_FAIL')
/** A fetch for this download token has ended; the next may begin. */
export const unblockFetchPublications = createAction<string>('RESUME_FETCH_PUB')
/** With the wish that a link or a message was followed with; else it is the reader's choice in the kiosk. */
export const showPublication = createAction('SHOW_PUB', (payload: PublicationIdentifier, followedFrom?: OpenRequest) => ({
  payload,
  meta: {openRequest: followedFrom ?? createOpenRequest(), ...(followedFrom && {isFollowed: true})},
}))
export const deletePublicationFromDict = createAction<PublicationIdentifier>('DELETE_PUB_FROM_LIST')
export const deletePublicationsFromDict = createAction<PublicationIdentifier[]>('DELETE_PUBS_FROM_LIST')
