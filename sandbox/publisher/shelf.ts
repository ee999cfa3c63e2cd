import type {EditionName} from '#sandbox/content/editions'

import type {engines, Sheet} from './versions'

/** The main list of the title, that of its second region, and the list of its special editions. */
export const mainToken = 'ORBZKMREP'
export const harbourToken = 'ORBZKMHAR'
export const specialsToken = 'ORBZKMREPHS'

export interface Publication {
  id: number
  name: string
  type: 'Main' | 'Supplement'
  format: 'NewsPaper' | 'TabletOptimized' | 'HtmlBundle'
  edition: EditionName
  promoted?: boolean
  /** Days from today until which a supplement stays on the shelf by itself. */
  shelfDays?: number
  /** What a later version has in place of the first pages and the first engine. */
  sheets?: Sheet[]
  lastNumber?: number
  engine?: (typeof engines)[number]
}

export interface Package {
  id: number
  /** The lists that have it. */
  tokens: string[]
  /** Place in the row of publication days: 0 is today's paper. */
  place: number
  version: number
  preview?: boolean
  titleId: number
  titlePosition: number
  publications: Publication[]
  /** The newspaper itself once more, for readers who prefer it so. */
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

const day = (place: number, publications: Publication[], more: Partial<Package> = {}): Package => ({
  id: 5100 + place,
  tokens: [mainToken],
  place,
  version: 1,
  titleId: 11,
  titlePosition: 1,
  publications,
  ...more,
})

const harbourDay = (place: number, edition: EditionName): Package => ({
  ...day(place, [paper(7300 + place, edition, {name: 'The Harbour Quillet'})]),
  id: 5300 + place,
  tokens: [harbourToken],
})

const special = (number: number, name: string, edition: EditionName, more: Partial<Publication> = {}): Package => ({
  ...day(number * 9, [paper(8100 + number, edition, {name, ...more})]),
  id: 5200 + number,
  tokens: [specialsToken],
  titleId: 12,
  titlePosition: 2,
})

/** Everything on offer. Ids stay the same from day to day, dates move along with today. */
export const createShelf = (): Package[] => [
  day(0, [paper(7100, 'today'), supplement(7200, 'Quillet Weekend', 'weekend')], {
    otherFormats: [paper(7110, 'webview', {format: 'TabletOptimized'}), paper(7111, 'bundle', {format: 'HtmlBundle'})],
  }),
  day(1, [paper(7101, 'harbour'), supplement(7201, 'Quillet Money', 'money')]),
  day(2, [paper(7102, 'webview', {format: 'TabletOptimized'})]),
  day(3, [paper(7103, 'orchard'), supplement(7203, 'Quillet Travel', 'travel', {shelfDays: 12, promoted: true})]),
  day(4, [paper(7104, 'summit')]),
  day(5, [paper(7105, 'bundle', {format: 'HtmlBundle'})]),
  day(6, [paper(7106, 'lantern')]),
  day(7, [paper(7107, 'leaflet')], {tokens: [mainToken, harbourToken]}),
  day(8, [paper(7108, 'proof')], {preview: true}),
  harbourDay(0, 'harbour'),
  harbourDay(1, 'summit'),
  harbourDay(2, 'orchard'),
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

export function findPublication(shelf: Package[], id: number) {
  for (const contentPackage of shelf) {
    const {publications, otherFormats = []} = contentPackage
    const publication = [...publications, ...otherFormats].find(candidate => candidate.id === id)
    if (publication) return {contentPackage, publication}
  }
  return undefined
}
