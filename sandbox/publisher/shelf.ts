import type {EditionName} from '#sandbox/content/editions'

import {countDays, daysFrom, publicationDay} from './publication-days'
import type {engines, Sheet} from './versions'

/**
 * Each publication list has a download token. These are the tokens for the main list, the second region's list and the list of
 * special editions.
 */
export const mainDownloadToken = 'ORBZKMREP'
export const harbourDownloadToken = 'ORBZKMHAR'
export const specialsDownloadToken = 'ORBZKMREPHS'

export interface Publication {
  id: number
  name: string
  type: 'Main' | 'Supplement'
  format: 'NewsPaper' | 'TabletOptimized' | 'HtmlBundle'
  edition: EditionName
  promoted?: boolean
  /** For this many days after its publication, a supplement is listed even if it doesn't belong to the newest edition. */
  shelfDays?: number
  /**
   * Set when a new version is published: the edition's pages, the highest page number used so far, and the version of the script
   * that renders the pages.
   */
  sheets?: Sheet[]
  lastNumber?: number
  engine?: (typeof engines)[number]
}

export interface Package {
  id: number
  /** Download tokens of the lists that contain the package. */
  tokens: string[]
  /** Publication date, such as "2026-12-24". */
  day: string
  /** How many issues of a daily newspaper are listed at the same time. Packages without this value are always listed. */
  daysOnOffer?: number
  version: number
  preview?: boolean
  titleId: number
  titlePosition: number
  publications: Publication[]
  /** The newspaper in other formats, for users who prefer them. */
  otherFormats?: Publication[]
}

const paper = (id: number, edition: EditionName, more: Partial<Publication> = {}): Publication => ({
  id,
  name: 'The Quillet',
  type: 'Main',
  format: 'NewsPaper',
  edition,
  ...more,
})

const supplement = (id: number, name: string, edition: EditionName, more: Partial<Publication> = {}): Publication => ({
  ...paper(id, edition, more),
  name,
  type: 'Supplement',
})

type Issue = Omit<Package, 'day'>

const daily = (place: number, publications: Publication[], more: Partial<Issue> = {}): Issue => ({
  id: 5100 + place,
  tokens: [mainDownloadToken],
  daysOnOffer: 8,
  version: 1,
  titleId: 11,
  titlePosition: 1,
  publications,
  ...more,
})

/** The newspapers that are already published when the simulated publisher starts for the first time, newest first. */
const papers = [
  daily(0, [paper(7100, 'today'), supplement(7200, 'Quillet Weekend', 'weekend')], {
    otherFormats: [
      paper(7110, 'today-on-screen', {format: 'TabletOptimized'}),
      paper(7111, 'today-on-screen', {format: 'HtmlBundle'}),
    ],
  }),
  daily(1, [paper(7101, 'harbour'), supplement(7201, 'Quillet Money', 'money')]),
  daily(2, [paper(7102, 'webview', {format: 'TabletOptimized'})]),
  daily(3, [paper(7103, 'orchard'), supplement(7203, 'Quillet Travel', 'travel', {shelfDays: 15, promoted: true})]),
  daily(4, [paper(7104, 'summit')]),
  daily(5, [paper(7105, 'bundle', {format: 'HtmlBundle'})]),
  daily(6, [paper(7106, 'lantern')], {tokens: [mainDownloadToken, harbourDownloadToken]}),
  daily(7, [paper(7107, 'leaflet')]),
]
const preview = daily(8, [paper(7108, 'proof')], {preview: true, daysOnOffer: undefined})

const harbourPapers = (['harbour', 'summit', 'orchard'] as const).map((edition, place) =>
  daily(place, [paper(7300 + place, edition, {name: 'The Harbour Quillet'})], {
    id: 5300 + place,
    tokens: [harbourDownloadToken],
    daysOnOffer: 3,
  }),
)

const special = (number: number, name: string, edition: EditionName, more: Partial<Publication> = {}) =>
  daily(number, [paper(8100 + number, edition, {name, ...more})], {
    id: 5200 + number,
    tokens: [specialsDownloadToken],
    daysOnOffer: undefined,
    titleId: 12,
    titlePosition: 2,
  })

const specials = [
  special(1, 'Great Railway Journeys', 'special-railways'),
  special(2, 'The Book of Walks', 'special-walks'),
  special(3, 'Lighthouses', 'special-lighthouses', {promoted: true}),
  special(4, 'The Garden Annual', 'special-garden'),
  special(5, 'The Winter Kitchen', 'special-kitchen'),
  special(6, 'Small Museums', 'special-museums'),
  special(7, 'Night Skies', 'special-skies'),
  special(8, 'Island Life', 'special-islands'),
  special(9, 'The Story of Paper', 'special-paper'),
  special(10, 'Rivers and Bridges', 'special-rivers'),
  special(11, 'The Puzzle Annual', 'special-puzzles'),
]

const IDS_OF_A_DAY = 10_000

/**
 * Publishes a copy of an issue under the ids of a later day. The copy shares no objects with the original, so that a new version
 * of one doesn't change the other.
 */
function publish({publications, otherFormats, ...issue}: Issue, day: string, age = 0): Package {
  const renew = (publication: Publication) => ({...publication, id: publication.id + age * IDS_OF_A_DAY})
  const id = issue.id + age * IDS_OF_A_DAY
  return {...issue, id, day, publications: publications.map(renew), otherFormats: otherFormats?.map(renew)}
}

/**
 * Returns the newspaper to publish `age` days after `firstDay`. The newspapers in `earlier` are reused in turn, oldest first, so
 * that all listed issues differ.
 */
const paperOf = (age: number, earlier: Issue[]) => earlier.at(-1 - ((age - 1) % earlier.length))!

/**
 * Creates the published packages, each with a newspaper and its supplements. With the same `firstDay`, packages keep their id and
 * publication date after a restart.
 */
export function createShelf(firstDay = new Date()) {
  const before = (issues: Issue[]) => issues.map((issue, place) => publish(issue, publicationDay(firstDay, place)))
  const packages = [
    ...before([...papers, preview]),
    ...before(harbourPapers),
    ...specials.map((issue, index) => publish(issue, daysFrom(firstDay, -9 * (index + 1)))),
  ]
  let age = 0
  return {
    packages,
    /** Publishes the newspapers of all days since the last call. */
    renew(now = new Date()) {
      const today = countDays(firstDay, now)
      while (age < today) {
        const day = daysFrom(firstDay, ++age)
        // Reuses only the first seven newspapers, because the eighth is only a leaflet.
        packages.unshift(publish(paperOf(age, papers.slice(0, 7)), day, age))
        packages.push(publish(paperOf(age, harbourPapers), day, age))
      }
    },
  }
}

export const isOnOffer = ({day, daysOnOffer}: Package, now: Date) =>
  !daysOnOffer || Array.from({length: daysOnOffer}, (_, place) => publicationDay(now, place)).includes(day)

export function findPublication(shelf: Package[], id: number) {
  for (const contentPackage of shelf) {
    const {publications, otherFormats = []} = contentPackage
    const publication = [...publications, ...otherFormats].find(candidate => candidate.id === id)
    if (publication) return {contentPackage, publication}
  }
  return undefined
}
