import type {ContentPackageRecord, PublicationRecord} from '#/catalogue/publication-lists/publication-record'

interface SortingKeys {
  /** Milliseconds since 1970; NaN when the record's date can't be read. */
  publicationTime: number
  publishTime: number
  contentPackageId: string
}

export type SortablePublication = PublicationRecord & SortingKeys
type Comparator<Item> = (first: Item, second: Item) => number

const timeOf = (date: string) => new Date(date).getTime()

/** `assign` copies thousands of such records many times faster than a spread. */
export const publicationEnricherForSorting = (publication: PublicationRecord): SortablePublication =>
  Object.assign({}, publication, {
    publicationTime: timeOf(publication.contentPackagePublicationDate),
    publishTime: timeOf(publication.contentPackagePublishTime),
  })

/** Newest issue first, then the latest published, then the greater package id as text. An unreadable date equals any other. */
export function publicationComparator(first: SortingKeys, second: SortingKeys) {
  if (first.publicationTime !== second.publicationTime) return second.publicationTime - first.publicationTime || 0
  if (first.publishTime !== second.publishTime) return second.publishTime - first.publishTime || 0
  if (first.contentPackageId === second.contentPackageId) return 0
  return first.contentPackageId < second.contentPackageId ? 1 : -1
}

export const sortPublications = (publications: PublicationRecord[]): SortablePublication[] =>
  publications.map(publicationEnricherForSorting).sort(publicationComparator)

type Dated = Pick<ContentPackageRecord, 'contentPackageId' | 'contentPackagePublishTime'>

const withKeys = <Item extends Dated>(item: Item, issueDate: string) => ({
  item,
  contentPackageId: item.contentPackageId,
  publicationTime: timeOf(issueDate),
  publishTime: timeOf(item.contentPackagePublishTime),
})

const sortByKeys = <Item>(items: (SortingKeys & {item: Item})[]) => items.sort(publicationComparator).map(({item}) => item)

export const sortContentPackagePublicationDicts = (issues: ContentPackageRecord[]) =>
  sortByKeys(issues.map(issue => withKeys(issue, issue.contentPackagePublicationDate)))

/** Copies only the one that it finds. */
export function findNewestPublication(publications: PublicationRecord[]): SortablePublication | undefined {
  const keys = publications.map(publication => withKeys(publication, publication.contentPackagePublicationDate))
  const [newest] = sortAndTruncate(keys, publicationComparator, 1)
  return newest && publicationEnricherForSorting(newest.item)
}

/** The first elements in order, without sorting the whole list; all of them when no count is given. */
export function sortAndTruncate<Item>(list: readonly Item[], comparator: Comparator<Item>, count = 0): Item[] {
  if (!count || list.length <= count) return [...list].sort(comparator)
  const first = list.slice(0, count).sort(comparator)
  for (const item of list.slice(count)) {
    if (comparator(item, first[count - 1]!) >= 0) continue
    const position = first.findIndex(kept => comparator(item, kept) < 0)
    first.splice(position, 0, item)
    first.pop()
  }
  return first
}
