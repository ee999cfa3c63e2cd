/*
 * Builds small pictures of phones and tablets by joining SVG fragments. Fragments that come later
 * are painted over earlier ones, so each picture starts with the device, then adds the page and
 * its contents, and ends with the gesture or page number. The size given to `svg` has to equal the
 * size of the device drawn in it, for example 46 by 84 for the phone. The icon parameters are
 * ignored.
 */
import type {IconFunction} from '#/icons/icon-function'
import {box, disc, stroked, svg} from '#/icons/markup'

// Images of a device that shows a page. They have the same colours in light and dark mode.
const OUTLINE = '#5C6070'
const BAR = '#8F93A3'
const GREY = '#E3E4E8'
const WHITE = '#FFFFFF'
const GESTURE = '#FF813A'

/**
 * The outline is 2 wide and centred on its path, so the rectangles are inset by 1: for a width of
 * 46 the path runs from 1 to 45 and the line covers 0 to 46. It comes last so that it covers the
 * edges of the screen and the bar. `barHeight` is the bar's lower edge, measured from the top of
 * the canvas, and must be at least 1 + `radius`, as with 10 and 8 for the phone.
 */
const drawDevice = (width: number, height: number, radius: number, screenColor: string, barHeight: number) =>
  `<rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="${radius}" fill="${screenColor}"/>` +
  `<path fill="${BAR}" d="M1 ${barHeight}V${1 + radius}A${radius} ${radius} 0 0 1 ${1 + radius} 1H${width - 1 - radius}A${radius} ${radius} 0 0 1 ${width - 1} ${1 + radius}V${barHeight}Z"/>` +
  `<rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="${radius}" fill="none" stroke="${OUTLINE}" stroke-width="2"/>`

/**
 * The small bar starts at 18 and is 10 wide, which centres it at 23, half the phone's width.
 */
const drawPhone = (screenColor: string) => drawDevice(46, 84, 8, screenColor, 10) + box(OUTLINE, 18, 5, 10, 2, 1)
const drawTablet = (screenColor: string) => drawDevice(64, 86, 4, screenColor, 7)

/** Grey bars that look like lines of text, one every three units. */
const drawText = (x: number, y: number, {width, lines}: {width: number; lines: number}) =>
  Array.from({length: lines}, (_, line) => box(GREY, x, y + 3 * line, width, 1.5)).join('')

/**
 * Drawn upright around the given point and then turned by 40 degrees about it, which keeps the
 * coordinates simple. The two discs lie beyond the ends of a double-headed arrow.
 */
const drawPinch = (x: number, y: number) =>
  `<g transform="rotate(40 ${x} ${y})">${disc(GESTURE, x, y - 14, 3)}${disc(GESTURE, x, y + 14, 3)}` +
  `${stroked(GESTURE, 2, `M${x} ${y - 7.5}V${y + 7.5}M${x - 3} ${y - 4.5}L${x} ${y - 7.5}L${x + 3} ${y - 4.5}M${x - 3} ${y + 4.5}L${x} ${y + 7.5}L${x + 3} ${y + 4.5}`)}</g>`

/**
 * The disc marks where the movement starts, 12 units below the given point, and the arrow's tip is
 * 9 units above it.
 */
const drawSwipeUp = (x: number, y: number) =>
  disc(GESTURE, x, y + 12, 3) +
  stroked(GESTURE, 2, `M${x} ${y + 6}V${y - 9}M${x - 3.5} ${y - 5.5}L${x} ${y - 9}L${x + 3.5} ${y - 5.5}`)

/**
 * Text and pictures end level: seven lines from y = 30 end at 30 + 18 + 1.5 = 49.5, like the box
 * of height 19.5 next to them. Changing a number of lines means adjusting that height too.
 */
export const readerFormatPhonePrint: IconFunction = () =>
  svg(
    [46, 84],
    drawPhone(GREY) +
      box(WHITE, 5, 20, 36, 50) +
      box(GREY, 8, 23, 30, 4) +
      drawText(8, 30, {width: 7, lines: 7}) +
      drawText(17, 30, {width: 7, lines: 7}) +
      box(GREY, 26, 30, 12, 19.5) +
      box(GREY, 8, 53, 12, 13.5) +
      drawText(22, 53, {width: 7, lines: 5}) +
      drawText(31, 53, {width: 7, lines: 5}) +
      drawPinch(23, 45),
  )

export const readerFormatTabletPrint: IconFunction = () =>
  svg(
    [64, 86],
    drawTablet(GREY) +
      box(WHITE, 7, 13, 50, 66) +
      box(GREY, 11, 17, 42, 5) +
      drawText(11, 26, {width: 10, lines: 9}) +
      drawText(24, 26, {width: 10, lines: 9}) +
      box(GREY, 37, 26, 16, 25.5) +
      box(GREY, 11, 56, 18, 18) +
      drawText(32, 56, {width: 9, lines: 6}) +
      drawText(44, 56, {width: 9, lines: 6}) +
      drawPinch(32, 46),
  )

/**
 * Six lines from y = 55 put the next one at 55 + 18 = 73, so the separate shorter line reads as
 * the end of the same paragraph.
 */
export const readerFormatPhoneOptimised: IconFunction = () =>
  svg(
    [46, 84],
    drawPhone(WHITE) +
      box(GREY, 6, 15, 34, 7) +
      box(GREY, 6, 25, 24, 3) +
      box(GREY, 6, 32, 34, 19) +
      drawText(6, 55, {width: 34, lines: 6}) +
      drawText(6, 73, {width: 20, lines: 1}) +
      drawSwipeUp(23, 47),
  )

export const readerFormatTabletOptimised: IconFunction = () =>
  svg(
    [64, 86],
    drawTablet(WHITE) +
      box(GREY, 7, 13, 50, 7) +
      box(GREY, 7, 23, 34, 3) +
      drawText(7, 31, {width: 23, lines: 7}) +
      box(GREY, 34, 31, 23, 19.5) +
      box(GREY, 7, 55, 30, 3) +
      box(GREY, 7, 60, 22, 3) +
      drawText(7, 67, {width: 50, lines: 4}) +
      drawSwipeUp(32, 46),
  )

/**
 * `x` is the upright of the digit, whose flag extends to the left, so callers pass one unit more
 * than the page's middle: 44 for a page from 28 to 58.
 */
const drawOne = (x: number) => stroked(BAR, 2, `M${x - 3} 31L${x} 28.5V39.5`)
const drawTwo = (x: number) => stroked(BAR, 2, `M${x - 3} 31.25A3.1 3.1 0 1 1 ${x + 2.1} 33.75L${x - 3.25} 39.5H${x + 3.5}`)

export const readingModeSinglePage: IconFunction = () =>
  svg([86, 64], drawDevice(86, 64, 4, GREY, 7) + box(WHITE, 28, 13, 30, 44) + drawOne(44))

/**
 * The pages span 12.5 to 42.5 and 43.5 to 73.5, leaving a gap of 1 around the middle of the 86
 * units.
 */
export const readingModeDualPage: IconFunction = () =>
  svg(
    [86, 64],
    drawDevice(86, 64, 4, GREY, 7) + box(WHITE, 12.5, 13, 30, 44) + box(WHITE, 43.5, 13, 30, 44) + drawOne(28.5) + drawTwo(58.5),
  )
