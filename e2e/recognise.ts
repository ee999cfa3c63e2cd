import {type Canvas, createCanvas, type Image, loadImage} from '@napi-rs/canvas'
import type {Locator} from 'playwright-core'

/** Two pixels count as different if one of their colour channels (0 to 255) differs by more than this. */
const MIN_COLOUR_DIFFERENCE = 30
/**
 * Maximum share of different pixels in matching images. Matching images differ in up to 6 % of their pixels, others in at least
 * 25 %.
 */
const MAX_DIFFERENT_PIXELS = 0.15
/**
 * Maximum relative difference between the aspect ratios of the element on the screen and of the publisher's image. Cards may crop
 * their cover slightly.
 */
const MAX_STRETCH = 0.1
/**
 * Minimum contrast between neighbouring pixels of a page that is drawn from its PDF, relative to the contrast of the publisher's
 * largest preview image. The ratio is 1.4 to 1.8 for pages drawn from a PDF, and at most 1.2 for preview images.
 */
const MIN_PRINT_CONTRAST = 1.3
/**
 * Like `MIN_PRINT_CONTRAST`, for a page that was zoomed by a double tap. The ratio is 3.1 to 3.3 if the page was drawn again at
 * the larger size, and 2.0 to 2.1 if its old image was only scaled.
 */
const MIN_ZOOMED_CONTRAST = 2.6

type Place = Record<'x' | 'y' | 'width' | 'height', number>

/**
 * Returns the whole rectangle of an element and its visible part. A zoomed page extends beyond the window and under the header.
 */
const look = (element: Element) =>
  new Promise<{whole: Place; seen: Place}>(resolve => {
    const observer = new IntersectionObserver(([entry]) => {
      observer.disconnect()
      resolve({whole: entry!.boundingClientRect, seen: entry!.intersectionRect})
    })
    observer.observe(element)
  })

function surround(places: Place[]): Place {
  const x = Math.min(...places.map(place => place.x))
  const y = Math.min(...places.map(place => place.y))
  const width = Math.max(...places.map(place => place.x + place.width)) - x
  const height = Math.max(...places.map(place => place.y + place.height)) - y
  return {x, y, width, height}
}

/** Takes a screenshot of the elements. If there are several, they are in the same image. */
async function takePicture(shown: Locator) {
  const places = (await Promise.all((await shown.all()).map(each => each.evaluate(look)))).filter(({seen}) => seen.width)
  if (!places.length) return undefined
  const [whole, seen] = [surround(places.map(place => place.whole)), surround(places.map(place => place.seen))]
  const picture = await loadImage(await shown.page().screenshot({clip: seen, type: 'jpeg', quality: 90}))
  return {picture, whole, seen}
}

/** Joins the publisher's images side by side and crops them to the visible part. */
function cut(originals: Image[], whole: Place, seen: Place) {
  const {width, height} = originals[0]!
  const [across, down] = [(width * originals.length) / whole.width, height / whole.height]
  const canvas = createCanvas(seen.width * across, seen.height * down)
  const [x, y] = [(whole.x - seen.x) * across, (whole.y - seen.y) * down]
  originals.forEach((picture, place) => canvas.getContext('2d').drawImage(picture, x + place * width, y, width, height))
  return canvas
}

function draw(picture: Canvas | Image, width: number, height: number) {
  const canvas = createCanvas(width, height)
  canvas.getContext('2d').drawImage(picture, 0, 0, width, height)
  return canvas
}

const coloursOf = (canvas: Canvas) => canvas.getContext('2d').getImageData(0, 0, canvas.width, canvas.height).data

/** Scales an image down in several steps, because a single step would skip most pixels. */
const shrink = (picture: Canvas | Image) =>
  [4, 2, 1].reduce((larger, times) => draw(larger, 50 * times, 70 * times), draw(picture, 400, 560))

function measureDifference(pictures: (Canvas | Image)[]) {
  const [one, other] = pictures.map(each => coloursOf(shrink(each))) as [Uint8ClampedArray, Uint8ClampedArray]
  const points = new Set<number>()
  one.forEach((value, index) => Math.abs(value - other[index]!) > MIN_COLOUR_DIFFERENCE && points.add(index >> 2))
  return points.size / (50 * 70)
}

function measureContrast(canvas: Canvas) {
  const colours = coloursOf(canvas)
  let sum = 0
  for (let index = 4; index < colours.length; index += 4) sum += (colours[index]! - colours[index - 4]!) ** 2
  return Math.sqrt(sum)
}

/**
 * Compares elements on the screen with the publisher's images at these URLs, side by side. Returns "print" if the elements are
 * drawn from the PDF, "preview" if they show the preview image, or a description of the difference. If a page is wider than the
 * window, only its visible part is compared.
 */
export async function recognise(shown: Locator, ...addresses: string[]) {
  const [taken, ...originals] = await Promise.all([takePicture(shown), ...addresses.map(address => loadImage(address))])
  if (!taken) return 'nothing'
  const {picture, whole, seen} = taken
  const isZoomed = whole.width > shown.page().viewportSize()!.width
  const {width, height} = isZoomed ? whole : seen
  const shape = originals.reduce((sum, original) => sum + original.width / original.height, 0)
  const stretched = width / height / shape - 1
  if (Math.abs(stretched) > MAX_STRETCH) return `out of shape: ${Math.round(100 * stretched)} % wider`
  const pictures = [picture, cut(originals, whole, seen)]
  const difference = measureDifference(pictures)
  if (difference > MAX_DIFFERENT_PIXELS) return `something else: ${Math.round(100 * difference)} % differ`
  const [contrast, usual] = pictures.map(each => measureContrast(draw(each, picture.width, picture.height)))
  return contrast! / usual! > (isZoomed ? MIN_ZOOMED_CONTRAST : MIN_PRINT_CONTRAST) ? 'print' : 'preview'
}
