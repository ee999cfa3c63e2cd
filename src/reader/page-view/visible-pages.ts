import type {PageInView, PageTap} from './page-view.types'
import type {Box, Size, Zoom} from './zoom'

export type PlacedPage = {publicationPageId: number; box: Box}

const part = (start: number, length: number, from: number, to: number) => {
  const begin = Math.min(Math.max((from - start) / length, 0), 1)
  const end = Math.min(Math.max((to - start) / length, 0), 1)
  return {begin, share: end - begin}
}

/** The part of the page that the view shows, in fractions of the page. */
export const findVisibleArea = (box: Box, view: Size, {scale, x, y}: Zoom) => {
  const across = part(box.x, box.width, -x / scale, (view.width - x) / scale)
  const down = part(box.y, box.height, -y / scale, (view.height - y) / scale)
  return {x: across.begin, y: down.begin, width: across.share, height: down.share}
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
    const across = ((tap.x - x) / scale - box.x) / box.width
    const down = ((tap.y - y) / scale - box.y) / box.height
    if (across >= 0 && across <= 1 && down >= 0 && down <= 1) return {publicationPageId, x: across, y: down}
  }
  return undefined
}
