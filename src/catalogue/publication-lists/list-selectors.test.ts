import {afterEach, expect, test} from 'vitest'

import {editionsOnDevice} from '#/catalogue/editions-on-device'
import {EContentPackageStatus, EPublicationType} from '#/catalogue/publication-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {
  getArchiveTabs,
  selectArchiveCategories,
  selectFullyDownloadedPublicationsByArchiveTab,
  selectPublicationsByArchiveTabIndex,
  selectPublicationsByArchiveType,
} from '#/catalogue/publication-lists/archive-selectors'
import {makeIssue, makeState, REGION} from '#/catalogue/publication-lists/list-fixture'
import * as lookups from '#/catalogue/publication-lists/list-lookups'
import * as selectors from '#/catalogue/publication-lists/list-selectors'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {EArchiveType} from '#/core/config/kiosk-enums'
import {provide} from '#/core/extension-points'

const {SUPPLEMENT: publicationType} = EPublicationType
const ids = (publications: PublicationRecord[]) => publications.map(({publicationId}) => publicationId)

const state = makeState(
  [
    makeIssue('1', 1, {
      publications: {10: {canBeShownOnKiosque: false}, 11: {publicationType, shelfDate: '2999-01-01T00:00:00Z'}},
    }),
    makeIssue('2', 2, {publications: {20: {}, 21: {publicationType, shelfDate: '2020-01-01T00:00:00Z'}}}),
    makeIssue('3', 3, {publications: {30: {promoted: true}, 31: {publicationType}}}),
    makeIssue('4', 9, {publishStatus: EContentPackageStatus.PREVIEW, publications: {40: {canBeShownOnKiosque: false}}}),
  ],
  [makeIssue('7', 1, {downloadToken: 'SPECIALS', publicationTitlePosition: 2, publications: {70: {promoted: true}, 71: {}}})],
)

/** Simulates editions on the device. As in the app, the selectors return new arrays on each call. */
function putOnDevice(...publicationIds: string[]) {
  const identifiers = (): PublicationIdentifier[] =>
    publicationIds.map(id => ({downloadToken: REGION, contentPackageId: id.charAt(0), publicationId: id}))
  provide(editionsOnDevice, () => ({
    selectDownloadPublicationIdentifiers: identifiers,
    selectFullyDownloadedPublicationIdentifiers: identifiers,
  })).register()
}
afterEach(() => putOnDevice())

test('selects the publications of each category', () => {
  expect(ids(selectors.selectRecentPublications(state))).toEqual(['20', '30'])
  expect(selectors.selectMainPublication(state)).toMatchObject({publicationId: '30'})
  expect(ids(selectors.selectHorsSeriesPublications(state))).toEqual(['70', '71'])
  expect(ids(selectors.selectSpotlightPublications(state))).toEqual(['30', '70'])
  expect(ids(selectors.selectAllSupplementPublications(state))).toEqual(['11', '21', '31'])
  expect(ids(selectors.selectMainSupplementPublications(state))).toEqual(['11', '31'])
})

test('finds a publication or an issue by its ids', () => {
  expect(lookups.selectPublicationById(state, '70')).toMatchObject({contentPackageId: '7'})
  expect(lookups.selectPublication({downloadToken: REGION, contentPackageId: '9', publicationId: '1'})(state)).toBeUndefined()
  expect(lookups.selectMostRecentNonPreviewMainPublicationId(REGION)(state)).toEqual({
    downloadToken: REGION,
    contentPackageId: '3',
    publicationId: '30',
  })
})

test('selectors return the same arrays as long as the publication lists are unchanged', () => {
  putOnDevice('10', '20')
  const lists = () => [
    selectors.selectRecentPublications,
    selectors.selectMainPublication,
    selectors.selectSpotlightPublications,
    selectors.selectMagazinePublications,
    selectors.selectMainSupplementPublications,
    selectors.selectFullyDownloadedPublications,
    selectArchiveCategories,
    (next: typeof state) => selectPublicationsByArchiveType(next, {type: EArchiveType.RECENT}),
    (next: typeof state) => selectFullyDownloadedPublicationsByArchiveTab(next, 0),
  ]
  const before = lists().map(select => select(state))
  lists().forEach((select, index) => expect(select({...state})).toBe(before[index]))
})

test('shows only archive tabs that contain editions', () => {
  const {tabs} = config.archive
  const [recent] = tabs
  putOnDevice('10')
  config.archive.tabs = [
    recent!,
    {...recent!, type: EArchiveType.HORS_SERIES, publicationTitlePosition: {name: 'Second', values: [2]}},
  ]
  expect(getArchiveTabs().at(-1)).toEqual({type: 'DOWNLOADED', cardType: recent!.cardType})
  const summary = () =>
    selectArchiveCategories(structuredClone(state)).map(({key, name, publicationCount}) => [key, name, publicationCount])
  expect(summary()).toEqual([
    ['RECENT', expect.any(String), 2],
    ['HORS_SERIES', 'Second', 2],
    ['DOWNLOADED', expect.any(String), 1],
  ])
  expect(ids(selectPublicationsByArchiveType(state, {type: EArchiveType.RECENT}))).toEqual(['30', '20'])
  config.archive.tabs = []
  putOnDevice()
  expect(summary().map(([key]) => key)).toEqual(['RECENT', 'SUPPLEMENTS', 'HORS_SERIES'])
  expect(selectPublicationsByArchiveTabIndex(state, 0)).toEqual([])
  config.archive.tabs = tabs
})

test('selects the publications of unused lists, except those that share a cover with a downloaded edition', () => {
  const old = makeIssue('8', 1, {downloadToken: 'OLD', publications: {80: {}, 81: {thumbnailPublicationPageId: 'page20'}}})
  const dict = {...state.contentPackagePublications.dict, OLD: {8: old}}
  const later = {...state, contentPackagePublications: {isLoading: false, dict}}
  putOnDevice('20')
  expect(ids(selectors.selectAllPublicationsToPurge(later))).toEqual(['80'])
})

test('selects all expired publications', () => {
  const issue = (id: string, contentPackageExpirationDate: string) =>
    makeIssue(id, 1, {publications: {[`${id}0`]: {contentPackageExpirationDate}}})
  const expiredOf = (...dates: string[]) =>
    lookups.selectExpiredPublicationIds(makeState(dates.map((date, index) => issue(String(index), date)))).length
  expect(expiredOf('2020-01-01', '2999-01-01', 'some day', '5')).toBe(1)
  expect(expiredOf('2020-01-01', '2020-02-01')).toBe(2)
})
