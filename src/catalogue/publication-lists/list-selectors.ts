import {createSelector} from 'reselect'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import {editionsOnDevice} from '#/catalogue/editions-on-device'
import {EPublicationType} from '#/catalogue/publication-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createDeepEqualSelector} from '#/catalogue/publication-lists/deep-equal-selector'
import {
  selectAllDownloadTokens,
  selectContentPackagePublications,
  selectContentPackagePublicationsForDownloadToken,
  selectPublication,
  selectPublicationIterator,
} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {findNewestPublication} from '#/catalogue/publication-sorting'
import {config} from '#/core/config/config'

export type CatalogueState = WithPublicationLists & WithUserInfo

const isOnKiosk = ({canBeShownOnKiosque}: PublicationRecord) => Boolean(canBeShownOnKiosque)
const isMain = ({publicationType}: PublicationRecord) => publicationType === EPublicationType.MAIN
const isSupplement = ({publicationType}: PublicationRecord) => publicationType === EPublicationType.SUPPLEMENT

const selectRegionList = (state: CatalogueState) =>
  selectContentPackagePublicationsForDownloadToken(selectRegionCode(state))(state)
/** Special editions and their supplements are in a separate list, which has its own download token. */
const selectSpecialsList = (state: CatalogueState) =>
  selectContentPackagePublicationsForDownloadToken(selectHorsSeriesCode(state))(state)

const selectAllPublicationsForCurrentRegion = createSelector([selectRegionList], list => [...selectPublicationIterator(list)])
const selectAllSpecials = createSelector([selectSpecialsList], list => [...selectPublicationIterator(list)])

export const selectRecentPublications = createSelector([selectAllPublicationsForCurrentRegion], publications =>
  publications.filter(publication => isMain(publication) && isOnKiosk(publication)),
)
export const selectRecentPublicationCount = (state: CatalogueState) => selectRecentPublications(state).length

export const selectMainPublication = createSelector([selectRecentPublications], findNewestPublication)

export const selectHorsSeriesPublications = createSelector([selectAllSpecials], publications =>
  publications.filter(publication => isMain(publication) && isOnKiosk(publication)),
)

export const selectSpotlightPublications = createSelector(
  [selectAllPublicationsForCurrentRegion, selectAllSpecials],
  (region, specials) => [...region, ...specials].filter(publication => publication.promoted && isOnKiosk(publication)),
)

export const selectMagazinePublications = createSelector([selectAllPublicationsForCurrentRegion], publications => {
  const {titles} = config.kiosk.magazine
  return publications
    .filter(publication => titles.includes(publication.publicationName) && isOnKiosk(publication))
    .map(publication => ({publication, publishTime: new Date(publication.contentPackagePublishTime).getTime()}))
    .sort((first, second) => second.publishTime - first.publishTime)
    .map(({publication}) => publication)
})

export const selectAllSupplementPublications = createSelector(
  [selectAllPublicationsForCurrentRegion, selectAllSpecials],
  (region, specials) => [...region, ...specials].filter(publication => isSupplement(publication) && isOnKiosk(publication)),
)

/**
 * The supplements of the newest edition, and older supplements whose `shelfDate` hasn't passed. The dates are only checked again
 * when the lists change.
 */
export const selectMainSupplementPublications = createSelector(
  [selectAllSupplementPublications, selectMainPublication],
  (supplements, mainPublication) =>
    supplements.filter(({contentPackageId, shelfDate}) => {
      const belongsToNewestIssue = contentPackageId === mainPublication?.contentPackageId
      const isOnShelf = shelfDate !== null && new Date(shelfDate).getTime() > Date.now()
      return belongsToNewestIssue || isOnShelf
    }),
)

/**
 * Returns the same array as long as the selected records are deeply equal. Only these few records are compared: the publication
 * lists contain thousands.
 */
const createRecordsSelector = (selectIdentifiers: (state: CatalogueState) => PublicationIdentifier[]) =>
  createDeepEqualSelector(
    [(state: CatalogueState) => selectIdentifiers(state).flatMap(identifier => selectPublication(identifier)(state) ?? [])],
    publications => publications,
  )

/** All editions with a download record, including incomplete ones. */
export const selectPartialDownloadedPublications = createRecordsSelector(state =>
  editionsOnDevice().selectDownloadPublicationIdentifiers(state),
)
export const selectFullyDownloadedPublications = createRecordsSelector(state =>
  editionsOnDevice().selectFullyDownloadedPublicationIdentifiers(state),
)

/**
 * Publications from lists that the user no longer uses. The caller deletes their covers, so publications that share a cover with
 * a downloaded edition are excluded.
 */
export function selectAllPublicationsToPurge(state: CatalogueState): PublicationRecord[] {
  const usedTokens = selectAllDownloadTokens(state)
  // Includes editions that are completely downloaded.
  const publicationsOnDevice = selectPartialDownloadedPublications(state)
  const coversInUse = new Set(publicationsOnDevice.map(publication => publication.thumbnailPublicationPageId))
  return Object.entries(selectContentPackagePublications(state))
    .filter(([token]) => !usedTokens.includes(token))
    .flatMap(([, packages]) => [...selectPublicationIterator(packages)])
    .filter(publication => !coversInUse.has(publication.thumbnailPublicationPageId))
}
