import type {ArticleArea, Coordinates} from '#/catalogue/coordinates'
import {COORD_PAGE_SIZE} from '#/core/constants'

export type Hit =
  | {kind: 'article'; contentId: number}
  /** Beside all articles of the page. */
  | {kind: 'miss'}
  /** The page has no articles to tap. */
  | {kind: 'barePage'}

const findPageCoordinates = (publicationPageId: number, coordinates?: Coordinates) =>
  coordinates?.Pages.find(page => page.PublicationPageId === publicationPageId)

export const hasNoClickableContentAnywhere = ({Pages}: Coordinates) => Pages.every(page => !page.Content.length)

const holds = ({StartX, StartY, Width, Height}: ArticleArea, x: number, y: number) =>
  StartX <= x && x <= StartX + Width && StartY <= y && y <= StartY + Height

/** What lies under a point, given in fractions of the page; of overlapping articles the first. */
export function findContentOnCoordinates(publicationPageId: number, x: number, y: number, coordinates: Coordinates): Hit {
  const areas = findPageCoordinates(publicationPageId, coordinates)?.Content
  if (!areas?.length) return {kind: 'barePage'}
  const area = areas.find(candidate => holds(candidate, x * COORD_PAGE_SIZE, y * COORD_PAGE_SIZE))
  return area ? {kind: 'article', contentId: area.ContentId} : {kind: 'miss'}
}
