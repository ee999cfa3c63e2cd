import type {ArchiveCategory} from '#/catalogue/publication-lists/archive-selectors'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import type {ArchiveTabConfig} from '#/core/config/groups/archive'
import {formatDateWithLocale, getDateFromIsoString} from '#/i18n/dates'
import type {ShownPublication} from '#/kiosk/cards/publication-card.types'
import {enrichPublicationData} from '#/kiosk/sliders/slider-publications'

import {getArchiveTabConfigByIndex, getArchiveTabIndexFromPublicationIdFilter, getArchiveTabName} from './archive-tabs'

type SegmentationType = NonNullable<ArchiveTabConfig['segmentation']>['type']

/** A titled group of editions in an archive tab, for example all editions of a month. */
export interface Segment {
  key: string
  title: string
  /** The tab whose configuration determines the design of the cards and the title. */
  tab: ArchiveTabConfig
  /** If true, the cards are in a single row that scrolls horizontally. */
  isCarousel: boolean
  publications: ShownPublication[]
}

const NO_SEGMENT = 'none'

/**
 * The `publicationTitlePosition` of an edition identifies its newspaper or magazine. The key of its segment is the index of the
 * archive tab for this newspaper, if there is one.
 */
const segmentKeyGetters: Partial<Record<SegmentationType, (publication: PublicationRecord) => string>> = {
  month: ({contentPackagePublicationDate: date}) =>
    formatDateWithLocale(getDateFromIsoString(date), config.dateFormatting.archiveMonthSegmentationFormat) ?? '',
  year: ({contentPackagePublicationDate: date}) => String(getDateFromIsoString(date).getFullYear()),
  publicationTitlePosition: ({publicationTitlePosition: position}) => {
    const tabIndex = position ? getArchiveTabIndexFromPublicationIdFilter(position as number) : undefined
    return String(tabIndex ?? NO_SEGMENT)
  },
}

/** Groups editions by segment key. The segments are in the order of their first edition. */
function groupArchiveTabItems(tabIndex: number, publications: PublicationRecord[]) {
  const type = getArchiveTabConfigByIndex(tabIndex)?.segmentation?.type ?? 'none'
  const getKey = segmentKeyGetters[type] ?? (() => NO_SEGMENT)
  const segments = new Map<string, PublicationRecord[]>()
  for (const publication of publications) {
    const key = getKey(publication)
    const segment = segments.get(key)
    if (segment) segment.push(publication)
    else segments.set(key, [publication])
  }
  return segments
}

/**
 * Compares two segments by their keys. The keys of segments by newspaper are compared as text, so "10" precedes "2", and
 * `NO_SEGMENT` is last. All other segments keep their order.
 */
const sortArchiveTabs = ([first]: [string, unknown], [second]: [string, unknown], type?: SegmentationType) =>
  type === 'publicationTitlePosition' ? first.localeCompare(second) : 0

/** The key of a segment by newspaper is the index of the newspaper's archive tab. Returns `NaN` if there is no such tab. */
const getNewspaperTabIndex = (segmentKey: string) => Number(segmentKey)

function getArchiveTabSegmentTitle(
  categories: ArchiveCategory[],
  key: string,
  type?: SegmentationType,
  staticTitle = '',
): string {
  // The keys of months and years are already formatted for the user.
  if (!key || type === 'month' || type === 'year') return key
  const isByNewspaper = type === 'publicationTitlePosition'
  return isByNewspaper ? getArchiveTabName(getNewspaperTabIndex(key), categories) : staticTitle
}

/** Returns the dates that several editions share. */
function newAlreadyUsedDates(publications: PublicationRecord[]) {
  const seenDates = new Set<string>()
  const duplicateDates = new Set<string>()
  for (const {contentPackagePublicationDate: date} of publications) {
    if (seenDates.has(date)) duplicateDates.add(date)
    else seenDates.add(date)
  }
  return duplicateDates
}

function markDuplicateDates(publications: ShownPublication[]) {
  const duplicateDates = newAlreadyUsedDates(publications)
  return publications.map(publication => ({
    ...publication,
    duplicateDate: duplicateDates.has(publication.contentPackagePublicationDate),
  }))
}

/** Groups the editions of an archive tab into segments, for example by month, as configured for the tab. */
export function getSegments(tabIndex: number, publications: PublicationRecord[], categories: ArchiveCategory[]): Segment[] {
  const tab = getArchiveTabConfigByIndex(tabIndex)
  if (!tab) return []
  const {type, staticTitle, layout} = tab.segmentation ?? {}
  const isByNewspaper = type === 'publicationTitlePosition'
  return [...groupArchiveTabItems(tabIndex, publications)]
    .sort((first, second) => sortArchiveTabs(first, second, type))
    .map(([key, editions]) => ({
      key,
      title: getArchiveTabSegmentTitle(categories, key, type, staticTitle),
      // Editions of one newspaper have the design of the newspaper's own archive tab.
      tab: (isByNewspaper && getArchiveTabConfigByIndex(getNewspaperTabIndex(key))) || tab,
      isCarousel: layout === 'lane',
      publications: markDuplicateDates(enrichPublicationData(editions, key)),
    }))
}
