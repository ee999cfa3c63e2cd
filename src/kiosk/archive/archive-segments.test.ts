import {afterEach, expect, test} from 'vitest'

import type {ArchiveCategory} from '#/catalogue/publication-lists/archive-selectors'
import {makeIssue} from '#/catalogue/publication-lists/list-fixture'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import type {ArchiveTabConfig} from '#/core/config/groups/archive'
import {defaultPublicationCard} from '#/core/config/groups/publication-card'
import {EArchiveType} from '#/core/config/kiosk-enums'

import {getSegments} from './archive-segments'

const {tabs} = config.archive
afterEach(() => {
  config.archive.tabs = tabs
})

const makeTab = (more: Partial<ArchiveTabConfig> = {}): ArchiveTabConfig => ({
  type: EArchiveType.RECENT,
  cardType: defaultPublicationCard,
  ...more,
})
const segmented = (type: NonNullable<ArchiveTabConfig['segmentation']>['type']) =>
  makeTab({segmentation: {type, layout: 'grid', staticTitle: 'All of them'}})

const edition = (date: string, publicationTitlePosition?: number) =>
  ({
    ...makeIssue('1', 0).publications['10'],
    contentPackagePublicationDate: `${date}T00:00:00+14:00`,
    publicationTitlePosition,
  }) as PublicationRecord

const categories = [{key: EArchiveType.RECENT, name: 'Recent', publicationCount: 3}] satisfies ArchiveCategory[]

const outline = (tabIndex: number, editions: PublicationRecord[]) =>
  getSegments(tabIndex, editions, categories).map(({title, publications}) => [
    title,
    publications.map(({contentPackagePublicationDate}) => contentPackagePublicationDate.slice(0, 10)),
  ])

test.each([
  [
    'month',
    [
      ['April 2024', ['2024-04-01']],
      ['March 2024', ['2024-03-31']],
      ['December 2023', ['2023-12-31']],
    ],
  ],
  [
    'year',
    [
      ['2024', ['2024-04-01', '2024-03-31']],
      ['2023', ['2023-12-31']],
    ],
  ],
  ['none', [['All of them', ['2024-04-01', '2024-03-31', '2023-12-31']]]],
] as const)('groups the editions of an archive tab by %s', (type, expected) => {
  config.archive.tabs = [segmented(type)]
  expect(outline(0, [edition('2024-04-01'), edition('2024-03-31'), edition('2023-12-31')])).toEqual(expected)
})

test('groups editions by the archive tab that lists them', () => {
  const first = {
    ...segmented('publicationTitlePosition'),
    publicationTitlePosition: {name: 'City', values: [1]},
  }
  const other = makeTab({publicationTitlePosition: {values: [3, 4]}, cardThumbnailAspectRatio: 2})
  config.archive.tabs = [first, makeTab(), other]
  // The second argument is the `publicationTitlePosition`; 0 means that it is missing.
  const editions = [
    edition('2024-01-10', 0),
    edition('2024-01-09', 9),
    edition('2024-01-08', 4),
    edition('2024-01-07', 1),
    edition('2024-01-06', 3),
  ]
  expect(outline(0, [...editions, edition('2024-01-05')])).toEqual([
    ['City', ['2024-01-07']],
    ['Recent', ['2024-01-08', '2024-01-06']],
    ['Other', ['2024-01-10', '2024-01-09', '2024-01-05']],
  ])
  expect(getSegments(0, editions, categories).map(({tab}) => tab)).toEqual([first, other, first])
})

test('marks editions that have the same date as another edition', () => {
  const [segment] = getSegments(0, [edition('2024-01-02'), edition('2024-01-02'), edition('2024-01-01')], categories)
  expect(
    segment?.publications.map(({publicationIndex, publicationCount, duplicateDate}) => [
      publicationIndex,
      publicationCount,
      duplicateDate,
    ]),
  ).toEqual([
    [0, 3, true],
    [1, 3, true],
    [2, 3, false],
  ])
})

test('returns no segments for an unknown or empty archive tab', () => {
  expect(getSegments(99, [edition('2024-01-01')], categories)).toEqual([])
  expect(getSegments(0, [], categories)).toEqual([])
  config.archive.tabs = []
  expect(getSegments(0, [edition('2024-01-01')], categories)).toEqual([])
})
