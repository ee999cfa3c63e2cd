import type {ShownPublication} from '#/kiosk/cards/publication-card.types'

import type {Segment} from './archive-segments'

/** What the archive's list draws and recycles: a line of the grid, or a whole lane. */
export interface ArchiveRow {
  key: string
  segment: Segment
  publications: ShownPublication[]
  /** Empty places at the end, so that the cards of the last line stand below those of the others. */
  fillerCount: number
  isFirst: boolean
  isLast: boolean
}

export const getGridPublicationCardColumnCount = (cardWidth: number, containerWidth: number, gap: number) =>
  Math.max(1, Math.floor((containerWidth + gap) / (cardWidth + gap)))

function cutIntoLines(segment: Segment, columnCount: number): ArchiveRow[] {
  const {key, publications} = segment
  const starts = publications.flatMap((_, index) => (index % columnCount ? [] : index))
  return starts.map(start => {
    const line = publications.slice(start, start + columnCount)
    return {
      key: `${key}-${start}`,
      segment,
      publications: line,
      fillerCount: columnCount - line.length,
      isFirst: start === 0,
      isLast: start + columnCount >= publications.length,
    }
  })
}

export const getRows = (segments: Segment[], columnCount: number): ArchiveRow[] =>
  segments.flatMap(segment => cutIntoLines(segment, segment.isLane ? segment.publications.length : columnCount))
