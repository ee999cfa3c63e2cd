import type {ContentPackageRecord, PublicationRecord} from '#/catalogue/publication-lists/publication-record'

interface SortingKeys {
  /** A timestamp in milliseconds, or `NaN` if the date is invalid. */
  publicationTime: number
  publishTime: number
  contentPackageId: string
}

export type SortablePublication = PublicationRecord & SortingKeys
type Comparator<Item> = (first: Item, second: Item) => number

const toTimestamp = (date: string) => new Date(date).getTime()

/** `Object.assign()` copies thousands of these records many times faster than a spread. */
export const publicationEnricherForSorting = (publication: PublicationRecord): SortablePublication =>
  Object.assign({}, publication, {
    publicationTime: toTimestamp(publication.contentPackagePublicationDate),
    publishTime: toTimestamp(publication.contentPackagePublishTime),
  })

/** The later time comes first. Returns 0 if one of them is `NaN`. */
const compareTimes = (first: number, second: number) => second - first || 0

/**
 * Sorts by issue date (`publicationTime`) and publish time, newest first, and then by package id as a string, in descending
 * order. If one of two compared dates is invalid, the records count as equal, whatever their other keys are.
 */
export function publicationComparator(first: SortingKeys, second: SortingKeys) {
  if (first.publicationTime !== second.publicationTime) return compareTimes(first.publicationTime, second.publicationTime)
  if (first.publishTime !== second.publishTime) return compareTimes(first.publishTime, second.publishTime)
  if (first.contentPackageId === second.contentPackageId) return 0
  return first.contentPackageId < second.contentPackageId ? 1 : -1
}

export const sortPublications = (publications: PublicationRecord[]): SortablePublication[] =>
  publications.map(publicationEnricherForSorting).sort(publicationComparator)

type DatedPackage = Pick<ContentPackageRecord, 'contentPackageId' | 'contentPackagePublishTime'>

const addSortingKeys = <Item extends DatedPackage>(item: Item, issueDate: string) => ({
  item,
  contentPackageId: item.contentPackageId,
  publicationTime: toTimestamp(issueDate),
  publishTime: toTimestamp(item.contentPackagePublishTime),
})

const sortByKeys = <Item>(items: (SortingKeys & {item: Item})[]) => items.sort(publicationComparator).map(({item}) => item)

export const sortContentPackagePublicationDicts = (issues: ContentPackageRecord[]) =>
  sortByKeys(issues.map(issue => addSortingKeys(issue, issue.contentPackagePublicationDate)))

/** Copies only the newest publication, because the list may contain thousands. */
export function findNewestPublication(publications: PublicationRecord[]): SortablePublication | undefined {
  const keys = publications.map(publication => addSortingKeys(publication, publication.contentPackagePublicationDate))
  const [newest] = sortAndTruncate(keys, publicationComparator, 1)
  return newest && publicationEnricherForSorting(newest.item)
}

/** Returns the first `count` items in sorted order, without sorting the whole list. Without a count, all items are returned. */
export function sortAndTruncate<Item>(list: readonly Item[], comparator: Comparator<Item>, count = 0): Item[] {
  if (!count || list.length <= count) return [...list].sort(comparator)
  const firstItems = list.slice(0, count).sort(comparator)
  for (const item of list.slice(count)) {
    if (comparator(item, firstItems[count - 1]!) >= 0) continue
    const position = firstItems.findIndex(firstItem => comparator(item, firstItem) < 0)
    firstItems.splice(position, 0, item)
    firstItems.pop()
  }
  return firstItems
}
