type CanvasAndContext = {canvas: OffscreenCanvas | null; context: OffscreenCanvasRenderingContext2D | null}

/** Canvases to reuse: allocating a new one takes longer than most drawings on it. */
const idle = new Map<OffscreenCanvas, OffscreenCanvasRenderingContext2D>()
const MAX_IDLE = 3
/** Larger canvases belong to zoomed pages. The next one rarely has the same size, so they aren't reused. */
const MAX_PIXELS = 3_000_000

const release = (canvas: OffscreenCanvas) => {
  idle.delete(canvas)
  Object.assign(canvas, {width: 0, height: 0})
}

/** The canvas factory of pdf.js for workers, where no document exists. */
export class OffscreenCanvases {
  create(width: number, height: number): CanvasAndContext {
    for (const [canvas, context] of idle) {
      if (canvas.width !== width || canvas.height !== height) continue
      idle.delete(canvas)
      context.reset()
      return {canvas, context}
    }
    const canvas = new OffscreenCanvas(width, height)
    return {canvas, context: canvas.getContext('2d', {willReadFrequently: true})}
  }
  reset({canvas}: CanvasAndContext, width: number, height: number) {
    Object.assign(canvas!, {width, height})
  }
  destroy(pair: CanvasAndContext) {
    // For mesh gradients, pdf.js returns the canvas without its context.
    const canvas = pair.canvas!
    idle.set(canvas, canvas.getContext('2d')!)
    if (canvas.width * canvas.height > MAX_PIXELS) release(canvas)
    const [oldest] = idle.keys()
    if (idle.size > MAX_IDLE) release(oldest!)
    Object.assign(pair, {canvas: null, context: null})
  }
}

/** How to convert the pixels of the next mask that pdf.js draws. */
let pending: 'alpha' | 'luminosity' | undefined
let transfer: ArrayLike<number> | undefined

/**
 * A luminosity mask uses the brightness of an image as its opacity. In a document, pdf.js uses an SVG filter for this. Workers
 * have no document, so the pixels are converted while the mask is copied.
 */
export class LuminosityMasks {
  addFilter() {
    return 'none'
  }
  addHCMFilter() {
    return 'none'
  }
  addHighlightHCMFilter() {
    return 'none'
  }
  addAlphaFilter(map?: ArrayLike<number>) {
    pending = 'alpha'
    transfer = map
    return 'none'
  }
  addLuminosityFilter(map?: ArrayLike<number>) {
    pending = 'luminosity'
    transfer = map
    return 'none'
  }
  destroy() {}
}

const toStrength = ({data}: ImageData) => {
  for (let at = 0; at < data.length; at += 4) {
    const alpha = data[at + 3]!
    const light = 0.3 * data[at]! + 0.59 * data[at + 1]! + 0.11 * data[at + 2]!
    const strength = pending === 'luminosity' ? Math.round((light * alpha) / 255) : alpha
    data[at + 3] = transfer ? transfer[strength]! : strength
  }
}

const originalDrawImage = OffscreenCanvasRenderingContext2D.prototype.drawImage

/**
 * When pdf.js has requested a mask filter, it draws the mask onto an empty canvas. This override converts the pixels of that
 * mask.
 */
OffscreenCanvasRenderingContext2D.prototype.drawImage = function (this: OffscreenCanvasRenderingContext2D, ...given: unknown[]) {
  if (!pending) return originalDrawImage.apply(this, given as Parameters<typeof originalDrawImage>)
  const mask = given[0] as OffscreenCanvas
  const pixels = mask.getContext('2d')!.getImageData(0, 0, mask.width, mask.height)
  toStrength(pixels)
  pending = undefined
  this.putImageData(pixels, 0, 0)
} as typeof originalDrawImage
