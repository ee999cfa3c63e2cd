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
export function getPercentInView({x, y, width, height}: VisiblePart, {StartX, StartY, Width, Height}: ArticleArea) {
  const [left, top, visibleWidth, visibleHeight] = [x, y, width, height].map(fraction => fraction * COORD_PAGE_SIZE) as [
    number,
    number,
    number,
    number,
  ]
  const coveredArea =
    getOverlap(left, left + visibleWidth, StartX, StartX + Width) * getOverlap(top, top + visibleHeight, StartY, StartY + Height)
  const visibleArea = visibleWidth * visibleHeight
  const isWholePage = visibleArea === COORD_PAGE_SIZE * COORD_PAGE_SIZE
  return visibleArea ? 100 * Math.min(1, coveredArea / (isWholePage ? computePageSurface() : visibleArea)) : 0
}

export function findArea(coordinates: Coordinates | undefined, publicationPageId: number, contentId: number) {
  const page = coordinates?.Pages.find(({PublicationPageId}) => PublicationPageId === publicationPageId)
  return page?.Content.find(({ContentId}) => ContentId === contentId)
}
