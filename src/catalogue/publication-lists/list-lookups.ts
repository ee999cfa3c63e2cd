import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import {EContentPackageStatus, EPublicationType} from '#/catalogue/publication-enums'
import {type PublicationIdentifier, toPublicationIdentifier} from '#/catalogue/publication-identity'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import type {
  ContentPackageRecord,
  ContentPackages,
  PublicationLists,
  PublicationRecord,
} from '#/catalogue/publication-lists/publication-record'
import {sortContentPackagePublicationDicts} from '#/catalogue/publication-sorting'
import {isValidDateString} from '#/i18n/dates'

type State = WithPublicationLists

export function* selectPublicationIterator(packages: ContentPackages = {}): Generator<PublicationRecord> {
  for (const {publications} of Object.values(packages)) yield* Object.values(publications ?? {})
}

export function* selectAllPublicationIterator(lists: PublicationLists): Generator<PublicationRecord> {
  for (const packages of Object.values(lists)) yield* selectPublicationIterator(packages)
}

export const selectContentPackagePublications = (state: State) => state.contentPackagePublications.dict

export const selectContentPackagePublicationsForDownloadToken =
  (downloadToken: string) =>
  (state: State): ContentPackages | undefined =>
    selectContentPackagePublications(state)[downloadToken]

export const selectContentPackage = (downloadToken: string, contentPackageId: string) => (state: State) =>
  selectContentPackagePublicationsForDownloadToken(downloadToken)(state)?.[contentPackageId]

export const selectPublication =
  ({downloadToken, contentPackageId, publicationId}: PublicationIdentifier) =>
  (state: State) =>
    selectContentPackage(downloadToken, contentPackageId)(state)?.publications[publicationId]

export function selectPublicationById(state: State, publicationId: string) {
  for (const publication of selectAllPublicationIterator(selectContentPackagePublications(state))) {
    if (publication.publicationId === publicationId) return publication
  }
}

export const selectContentPackagePublicationDate =
  ({downloadToken, contentPackageId}: PublicationIdentifier) =>
  (state: State) =>
    selectContentPackage(downloadToken, contentPackageId)(state)?.contentPackagePublicationDate

const selectSortedContentPackages =
  (downloadToken: string) =>
  (state: State): ContentPackageRecord[] =>
    sortContentPackagePublicationDicts(
      Object.values(selectContentPackagePublicationsForDownloadToken(downloadToken)(state) ?? {}),
    )

/** The download tokens of the user's publication lists: the list of their region and the list of special editions. */
export const selectAllDownloadTokens = (state: WithUserInfo) =>
  [selectRegionCode(state), selectHorsSeriesCode(state)].filter(token => token !== '')

/** Issues without a valid date never expire. */
const isExpired = ({contentPackageExpirationDate}: Pick<ContentPackageRecord, 'contentPackageExpirationDate'>) =>
  isValidDateString(contentPackageExpirationDate) && Date.parse(contentPackageExpirationDate) < Date.now()

export const selectExpiredPublicationIds = (state: State): PublicationIdentifier[] =>
  [...selectAllPublicationIterator(selectContentPackagePublications(state))].filter(isExpired).map(toPublicationIdentifier)

/** The edition for the automatic download: the main edition of the newest issue that isn't a preview. */
export const selectMostRecentNonPreviewMainPublicationId =
  (downloadToken: string) =>
  (state: State): PublicationIdentifier | undefined => {
    const issue = selectSortedContentPackages(downloadToken)(state).find(
      ({publishStatus}) => publishStatus === EContentPackageStatus.OK,
    )
    const isMain = ({publicationType}: PublicationRecord) => publicationType.toLowerCase() === EPublicationType.MAIN.toLowerCase()
    const mainPublication = issue && Object.values(issue.publications).find(isMain)
    if (!mainPublication) return undefined
    const {contentPackageId, publicationId} = mainPublication
    return {downloadToken, contentPackageId, publicationId}
  }
