import type {Box, Size} from './zoom'

/** The aspect ratio (width / height) of a page whose real ratio isn't known yet. */
export const DEFAULT_RATIO = 0.7

/** Lays out the pages of a spread as large as possible, side by side without a gap, centred and on whole pixels. */
export const layOutPages = (view: Size, ratios: number[], pixelSize: number): Box[] => {
  const snap = (length: number) => Math.round(length / pixelSize) * pixelSize
  const totalRatio = ratios.reduce((sum, ratio) => sum + ratio, 0)
  const height = snap(Math.min(view.height, view.width / totalRatio))
  const y = snap((view.height - height) / 2)
  let x = snap((view.width - totalRatio * height) / 2)
  return ratios.map(ratio => {
    const box = {x, y, width: snap(ratio * height), height}
    x += box.width
    return box
  })
}

/** Returns the area that the pages of a spread cover. An interstitial has no pages and covers the whole view. */
export const getBoundingBox = (boxes: Box[], view: Size): Box => {
  const [first, last] = [boxes[0], boxes.at(-1)]
  if (!first || !last) return {x: 0, y: 0, ...view}
  return {x: first.x, y: first.y, width: last.x + last.width - first.x, height: first.height}
}
