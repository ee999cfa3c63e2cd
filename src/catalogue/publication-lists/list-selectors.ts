import {createSelector} from 'reselect'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import {editionsOnDevice} from '#/catalogue/editions-on-device'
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
import {EPublicationType} from '#/catalogue/publication-words'
import {config} from '#/core/config/config'

export type CatalogueState = WithPublicationLists & WithUserInfo

const isOnKiosk = ({canBeShownOnKiosque}: PublicationRecord) => Boolean(canBeShownOnKiosque)
const isMain = ({publicationType}: PublicationRecord) => publicationType === EPublicationType.MAIN
const isSupplement = ({publicationType}: PublicationRecord) => publicationType === EPublicationType.SUPPLEMENT

const selectRegionList = (state: CatalogueState) =>
  selectContentPackagePublicationsForDownloadToken(selectRegionCode(state))(state)
/** Special editions and their supplements, which come under a download token of their own. */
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

/** Those of the main edition, and earlier ones that are still on the shelf. */
export const selectMainSupplementPublications = createSelector(
  [selectAllSupplementPublications, selectMainPublication],
  (supplements, main) =>
    supplements.filter(
      ({contentPackageId, shelfDate}) =>
        contentPackageId === main?.contentPackageId || (shelfDate !== null && new Date(shelfDate).getTime() > Date.now()),
    ),
)

/** Compares only the records found: the lists as a whole hold thousands. */
const selectRecordsOf = (selectIdentifiers: (state: CatalogueState) => PublicationIdentifier[]) =>
  createDeepEqualSelector(
    [(state: CatalogueState) => selectIdentifiers(state).flatMap(identifier => selectPublication(identifier)(state) ?? [])],
    publications => publications,
  )

/** Everything with a download record, complete or not. */
export const selectPartialDownloadedPublications = selectRecordsOf(state =>
  editionsOnDevice().selectDownloadPublicationIdentifiers(state),
)
export const selectFullyDownloadedPublications = selectRecordsOf(state =>
  editionsOnDevice().selectFullyDownloadedPublicationIdentifiers(state),
)

/** Publications of lists that the reader left, but for those whose cover something on the device still shows. */
export function selectAllPublicationsToPurge(state: CatalogueState): PublicationRecord[] {
  const followed = selectAllDownloadTokens(state)
  const coversInUse = new Set(
    selectPartialDownloadedPublications(state).map(publication => publication.thumbnailPublicationPageId),
  )
  return Object.entries(selectContentPackagePublications(state))
    .filter(([token]) => !followed.includes(token))
    .flatMap(([, packages]) => [...selectPublicationIterator(packages)])
    .filter(publication => !coversInUse.has(publication.thumbnailPublicationPageId))
}
