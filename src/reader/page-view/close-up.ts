import type {PageArea} from '#/platform/pdf-pages/pdf-pages.types'

import {findVisibleArea} from './visible-pages'
import type {Box, Size, Zoom} from './zoom'

/** A sharp image of the visible part of a zoomed page, with a margin, and its position in the view at that zoom. */
export type CloseUp = {area: PageArea; box: Box; zoom: Zoom; pixels: Size}

/** Margins around the view, as fractions of its size. The first margin that keeps the image below `MAX_PIXELS` is used. */
const MARGINS = [0.35, 0.15, 0]
const MAX_PIXELS = 6_000_000

const cut = (start: number, length: number, viewLength: number, margin: number, pixel: number) => {
  const from = Math.max(start, -margin * viewLength)
  const to = Math.min(start + length, (1 + margin) * viewLength)
  const snapped = Math.floor(from / pixel) * pixel
  return {from: snapped, length: Math.ceil((to - snapped) / pixel) * pixel}
}

/**
 * Calculates the position and size of a close-up. They are aligned to whole pixels of the screen, so that the image isn't
 * blurred.
 */
const frame = (page: Box, view: Size, zoom: Zoom, pixel: number, margin: number): CloseUp => {
  const shown = {
    x: page.x * zoom.scale + zoom.x,
    y: page.y * zoom.scale + zoom.y,
    width: page.width * zoom.scale,
    height: page.height * zoom.scale,
  }
  const across = cut(shown.x, shown.width, view.width, margin, pixel)
  const down = cut(shown.y, shown.height, view.height, margin, pixel)
  return {
    zoom,
    box: {x: across.from, y: down.from, width: across.length, height: down.length},
    pixels: {width: Math.round(across.length / pixel), height: Math.round(down.length / pixel)},
    area: {
      x: (across.from - shown.x) / shown.width,
      y: (down.from - shown.y) / shown.height,
      width: across.length / shown.width,
      height: down.length / shown.height,
    },
  }
}

const covers = (area: PageArea, {x, y, width, height}: PageArea) =>
  area.x <= x + 1e-3 && area.y <= y + 1e-3 && area.x + area.width >= x + width - 1e-3 && area.y + area.height >= y + height - 1e-3

/** Plans the close-up for the current zoom. Returns the `current` close-up as long as it covers the visible part of the page. */
export const planCloseUp = (page: Box, view: Size, zoom: Zoom, pixel: number, current?: CloseUp): CloseUp | undefined => {
  const visible = findVisibleArea(page, view, zoom)
  if (zoom.scale <= 1 || !visible.width || !visible.height) return undefined
  if (current?.zoom.scale === zoom.scale && covers(current.area, visible)) return current
  const frames = MARGINS.map(margin => frame(page, view, zoom, pixel, margin))
  return frames.find(({pixels}) => pixels.width * pixels.height <= MAX_PIXELS) ?? frames.at(-1)
}
