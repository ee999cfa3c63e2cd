import isEqual from 'fast-deep-equal'
import {createSelector, lruMemoize} from 'reselect'

import {getPublicationIdentifierKey} from '#/catalogue/publication-identity'
import {
  selectAllSupplementPublications,
  selectFullyDownloadedPublications,
  selectHorsSeriesPublications,
  selectMagazinePublications,
  selectRecentPublications,
} from '#/catalogue/publication-lists/list-selectors'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {sortPublications} from '#/catalogue/publication-sorting'
import {config} from '#/core/config/config'
import type {ArchiveTabConfig} from '#/core/config/groups/archive'
import type {PublicationTitlePositionFilter} from '#/core/config/groups/publication-card'
import {EArchiveType} from '#/core/config/kiosk-enums'
import {t} from '#/i18n/translate'

export interface ArchiveCategory {
  key: EArchiveType
  name: string
  publicationCount: number
  publicationTitlePosition?: PublicationTitlePositionFilter
}

type TabFilter = Pick<ArchiveTabConfig, 'type' | 'publicationTitlePosition'>

const selectorsByType = {
  [EArchiveType.RECENT]: selectRecentPublications,
  [EArchiveType.SUPPLEMENTS]: selectAllSupplementPublications,
  [EArchiveType.HORS_SERIES]: selectHorsSeriesPublications,
  [EArchiveType.DOWNLOADED]: selectFullyDownloadedPublications,
  [EArchiveType.MAGAZINES]: selectMagazinePublications,
}

const NONE: PublicationRecord[] = []

/** The configured tabs of the archive. A tab for downloaded editions is added if it is missing. */
export function getArchiveTabs(): ArchiveTabConfig[] {
  const {tabs} = config.archive
  const [firstTab] = tabs
  if (!firstTab || tabs.some(({type}) => type === EArchiveType.DOWNLOADED)) return tabs
  return [...tabs, {type: EArchiveType.DOWNLOADED, cardType: firstTab.cardType}]
}

function filterByTitlePosition(publications: PublicationRecord[], filter?: PublicationTitlePositionFilter) {
  if (!filter) return publications
  return publications.filter(({publicationTitlePosition}) => filter.values.includes(publicationTitlePosition as number))
}

function toCategory(
  {type, publicationTitlePosition: titleFilter}: TabFilter,
  publications: PublicationRecord[],
): ArchiveCategory {
  return {
    key: type,
    name: titleFilter?.name ?? t(`archive.categories.${type.toLowerCase()}`),
    publicationCount: filterByTitlePosition(publications, titleFilter).length,
    ...(titleFilter && {publicationTitlePosition: titleFilter}),
  }
}

/** The tabs that have at least one edition. */
export const selectArchiveCategories = createSelector(Object.values(selectorsByType), (...lists) => {
  // In the same order as `lists`.
  const types = Object.keys(selectorsByType) as EArchiveType[]
  const configuredTabs: TabFilter[] = getArchiveTabs()
  const tabs = configuredTabs.length ? configuredTabs : types.map(type => ({type}))
  const categories = tabs.map(tab => toCategory(tab, lists[types.indexOf(tab.type)] ?? NONE))
  return categories.filter(({publicationCount}) => publicationCount > 0)
})

const selectSortedPublications = createSelector(
  [
    (publications: PublicationRecord[]) => publications,
    (_: PublicationRecord[], titleFilter?: PublicationTitlePositionFilter) => titleFilter,
  ],
  (publications, titleFilter) => sortPublications(filterByTitlePosition(publications, titleFilter)),
)

/** The editions of a tab, newest first. */
export function selectPublicationsByArchiveType(
  state: CatalogueState,
  {type, publicationTitlePosition: titleFilter}: TabFilter,
): PublicationRecord[] {
  const publications = selectorsByType[type]?.(state)
  return publications ? selectSortedPublications(publications, titleFilter) : NONE
}

export function selectPublicationsByArchiveTabIndex(state: CatalogueState, tabIndex: number) {
  const tab = getArchiveTabs()[tabIndex]
  return tab ? selectPublicationsByArchiveType(state, tab) : NONE
}

/** The editions of a tab that are completely downloaded. */
export const selectFullyDownloadedPublicationsByArchiveTab = createSelector(
  [selectFullyDownloadedPublications, selectPublicationsByArchiveTabIndex],
  (downloaded, tabPublications) => {
    const keys = new Set(tabPublications.map(getPublicationIdentifierKey))
    return downloaded.filter(publication => keys.has(getPublicationIdentifierKey(publication)))
  },
  // Caches the results for several tabs, and returns the same array as long as its content is equal.
  {memoize: lruMemoize, memoizeOptions: {equalityCheck: isEqual, resultEqualityCheck: isEqual, maxSize: 20}},
)
