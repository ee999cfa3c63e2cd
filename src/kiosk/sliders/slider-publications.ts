import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {
  publicationComparator,
  publicationEnricherForSorting,
  sortAndTruncate,
  type SortablePublication,
} from '#/catalogue/publication-sorting'

export const filterPublicationsByPublicationTitlePosition = (publications: PublicationRecord[], values?: number[]) =>
  values ? publications.filter(({publicationTitlePosition}) => values.includes(publicationTitlePosition as number)) : publications

/** Sorts editions from newest to oldest. If `count` is undefined, all editions are returned. */
export const sortAndTruncatePublications = (publications: PublicationRecord[], count?: number) =>
  sortAndTruncate(publications.map(publicationEnricherForSorting), publicationComparator, count)

const compareByPriority = (first: SortablePublication, second: SortablePublication) =>
  second.priority - first.priority || publicationComparator(first, second)

export const sortSpotlightPublications = (publications: PublicationRecord[], count?: number) =>
  sortAndTruncate(publications.map(publicationEnricherForSorting), compareByPriority, count)

/** Adds the data that analytics events need: the segment and the position of each edition within it. */
export const enrichPublicationData = <Publication extends PublicationRecord>(publications: Publication[], segment: string) =>
  publications.map((publication, publicationIndex) => ({
    ...publication,
    publicationIndex,
    publicationCount: publications.length,
    segment,
  }))
