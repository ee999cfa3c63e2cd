import type {ShownPublication} from '#/kiosk/cards/publication-card.types'

import type {Segment} from './archive-segments'

/** An item of the archive's vertical list: either one row of a grid, or a whole segment that scrolls horizontally. */
export interface ArchiveRow {
  key: string
  segment: Segment
  publications: ShownPublication[]
  /** Number of empty cells at the end of an incomplete row. They keep its cards aligned with the columns above. */
  fillerCount: number
  isFirst: boolean
  isLast: boolean
}

export const getGridPublicationCardColumnCount = (cardWidth: number, containerWidth: number, gap: number) =>
  Math.max(1, Math.floor((containerWidth + gap) / (cardWidth + gap)))

function splitIntoRows(segment: Segment, columnCount: number): ArchiveRow[] {
  const {key, publications} = segment
  const rows: ArchiveRow[] = []
  for (let startIndex = 0; startIndex < publications.length; startIndex += columnCount) {
    const rowPublications = publications.slice(startIndex, startIndex + columnCount)
    rows.push({
      key: `${key}-${startIndex}`,
      segment,
      publications: rowPublications,
      fillerCount: columnCount - rowPublications.length,
      isFirst: startIndex === 0,
      isLast: startIndex + columnCount >= publications.length,
    })
  }
  return rows
}

export const getRows = (segments: Segment[], columnCount: number): ArchiveRow[] =>
  segments.flatMap(segment => splitIntoRows(segment, segment.isCarousel ? segment.publications.length : columnCount))
