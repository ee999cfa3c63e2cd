import type {ArticleArea, Coordinates} from '#/catalogue/coordinates'
import {config} from '#/core/config/config'
import {COORD_PAGE_SIZE} from '#/core/constants'

/** A part of a page, as fractions of its width and height. */
export interface VisiblePart {
  x: number
  y: number
  width: number
  height: number
}

/** The fraction of the page area that isn't margin or gutter. */
const getContentShare = () => config.analytics.LX?.lxContentSurfacePercentage ?? 1

const computePageSurface = () => COORD_PAGE_SIZE * COORD_PAGE_SIZE * getContentShare()

/** The article's area in percent of the page's content area. More than 100 if the article also covers the margins. */
export const computeArticleSurface = (area?: ArticleArea) =>
  area?.Width && area.Height ? (100 * area.Width * area.Height) / computePageSurface() : undefined

const getOverlap = (start: number, end: number, otherStart: number, otherEnd: number) =>
  Math.max(0, Math.min(end, otherEnd) - Math.max(start, otherStart))

/** How much of the visible part of the page the article covers, in percent. */
export function getPercentInView(visiblePart: VisiblePart, {StartX, StartY, Width, Height}: ArticleArea) {
  const left = visiblePart.x * COORD_PAGE_SIZE
  const top = visiblePart.y * COORD_PAGE_SIZE
  const visibleWidth = visiblePart.width * COORD_PAGE_SIZE
  const visibleHeight = visiblePart.height * COORD_PAGE_SIZE
  const visibleArea = visibleWidth * visibleHeight
  if (!visibleArea) return 0

  const coveredWidth = getOverlap(left, left + visibleWidth, StartX, StartX + Width)
  const coveredHeight = getOverlap(top, top + visibleHeight, StartY, StartY + Height)
  const isWholePage = visibleArea === COORD_PAGE_SIZE * COORD_PAGE_SIZE
  // `computePageSurface()` returns the area without margins, which is the same for all pages. For a part of a page, the share of
  // the margins is unknown.
  const contentArea = isWholePage ? computePageSurface() : visibleArea
  return 100 * Math.min(1, (coveredWidth * coveredHeight) / contentArea)
}

export function findArea(coordinates: Coordinates | undefined, publicationPageId: number, contentId: number) {
  const page = coordinates?.Pages.find(({PublicationPageId}) => PublicationPageId === publicationPageId)
  return page?.Content.find(({ContentId}) => ContentId === contentId)
}
