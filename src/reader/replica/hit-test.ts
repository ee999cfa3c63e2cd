import type {ArticleArea, Coordinates} from '#/catalogue/coordinates'
import {COORD_PAGE_SIZE} from '#/core/constants'

export type Hit =
  | {kind: 'article'; contentId: number}
  /** The tap was outside of all articles. */
  | {kind: 'miss'}
  /** The page has no articles that could be tapped. */
  | {kind: 'barePage'}

const findPageCoordinates = (publicationPageId: number, coordinates?: Coordinates) =>
  coordinates?.Pages.find(page => page.PublicationPageId === publicationPageId)

export const hasNoClickableContentAnywhere = ({Pages}: Coordinates) => Pages.every(page => !page.Content.length)

const holds = ({StartX, StartY, Width, Height}: ArticleArea, x: number, y: number) =>
  StartX <= x && x <= StartX + Width && StartY <= y && y <= StartY + Height

/** Finds the article at a point, given in fractions of the page. If articles overlap, the first one is returned. */
export function findContentOnCoordinates(publicationPageId: number, x: number, y: number, coordinates: Coordinates): Hit {
  const areas = findPageCoordinates(publicationPageId, coordinates)?.Content
  if (!areas?.length) return {kind: 'barePage'}
  const area = areas.find(candidate => holds(candidate, x * COORD_PAGE_SIZE, y * COORD_PAGE_SIZE))
  return area ? {kind: 'article', contentId: area.ContentId} : {kind: 'miss'}
}
