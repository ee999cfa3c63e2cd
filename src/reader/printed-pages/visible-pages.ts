import type {PageInView, PageTap} from './printed-pages.types'
import type {Box, Size, Zoom} from './zoom'

export type PlacedPage = {publicationPageId: number; box: Box}

const getVisibleRange = (start: number, length: number, from: number, to: number) => {
  const visibleStart = Math.min(Math.max((from - start) / length, 0), 1)
  const visibleEnd = Math.min(Math.max((to - start) / length, 0), 1)
  return {visibleStart, visibleFraction: visibleEnd - visibleStart}
}

/** The part of the page that the view shows, in fractions of the page. */
export const findVisibleArea = (box: Box, view: Size, {scale, x, y}: Zoom) => {
  const horizontal = getVisibleRange(box.x, box.width, -x / scale, (view.width - x) / scale)
  const vertical = getVisibleRange(box.y, box.height, -y / scale, (view.height - y) / scale)
  return {
    x: horizontal.visibleStart,
    y: vertical.visibleStart,
    width: horizontal.visibleFraction,
    height: vertical.visibleFraction,
  }
}

export const findPagesInView = (pages: PlacedPage[], view: Size, zoom: Zoom): PageInView[] =>
  pages.flatMap(({publicationPageId, box}) => {
    const area = findVisibleArea(box, view, zoom)
    const viewContainsPagePercentage = area.width * area.height
    return viewContainsPagePercentage > 0 ? [{publicationPageId, viewContainsPagePercentage, ...area}] : []
  })

/** Returns undefined for a tap outside of the pages. */
export const findTappedPoint = (pages: PlacedPage[], {scale, x, y}: Zoom, tap: {x: number; y: number}): PageTap | undefined => {
  for (const {publicationPageId, box} of pages) {
    const pageX = ((tap.x - x) / scale - box.x) / box.width
    const pageY = ((tap.y - y) / scale - box.y) / box.height
    if (pageX >= 0 && pageX <= 1 && pageY >= 0 && pageY <= 1) return {publicationPageId, x: pageX, y: pageY}
  }
  return undefined
}
