import type {IconFunction} from '#/icons/icon-function'
import {box, disc, stroked, svg} from '#/icons/markup'

// Images of a device that shows a page. They have the same colours in light and dark mode.
const OUTLINE = '#5C6070'
const BAR = '#8F93A3'
const GREY = '#E3E4E8'
const WHITE = '#FFFFFF'
const GESTURE = '#FF813A'

const device = (width: number, height: number, radius: number, body: string, barHeight: number) =>
  `<rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="${radius}" fill="${body}"/>` +
  `<path fill="${BAR}" d="M1 ${barHeight}V${1 + radius}A${radius} ${radius} 0 0 1 ${1 + radius} 1H${width - 1 - radius}A${radius} ${radius} 0 0 1 ${width - 1} ${1 + radius}V${barHeight}Z"/>` +
  `<rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="${radius}" fill="none" stroke="${OUTLINE}" stroke-width="2"/>`

const phone = (body: string) => device(46, 84, 8, body, 10) + box(OUTLINE, 18, 5, 10, 2, 1)
const tablet = (body: string) => device(64, 86, 4, body, 7)

/** Grey bars that look like lines of text, one every three units. */
const text = (x: number, y: number, width: number, lines: number) =>
  Array.from({length: lines}, (_, line) => box(GREY, x, y + 3 * line, width, 1.5)).join('')

const pinch = (x: number, y: number) =>
  `<g transform="rotate(40 ${x} ${y})">${disc(GESTURE, x, y - 14, 3)}${disc(GESTURE, x, y + 14, 3)}` +
  `${stroked(GESTURE, 2, `M${x} ${y - 7.5}V${y + 7.5}M${x - 3} ${y - 4.5}L${x} ${y - 7.5}L${x + 3} ${y - 4.5}M${x - 3} ${y + 4.5}L${x} ${y + 7.5}L${x + 3} ${y + 4.5}`)}</g>`

const swipeUp = (x: number, y: number) =>
  disc(GESTURE, x, y + 12, 3) +
  stroked(GESTURE, 2, `M${x} ${y + 6}V${y - 9}M${x - 3.5} ${y - 5.5}L${x} ${y - 9}L${x + 3.5} ${y - 5.5}`)

export const readerFormatPhonePrint: IconFunction = () =>
  svg(
    [46, 84],
    phone(GREY) +
      box(WHITE, 5, 20, 36, 50) +
      box(GREY, 8, 23, 30, 4) +
      text(8, 30, 7, 7) +
      text(17, 30, 7, 7) +
      box(GREY, 26, 30, 12, 19.5) +
      box(GREY, 8, 53, 12, 13.5) +
      text(22, 53, 7, 5) +
      text(31, 53, 7, 5) +
      pinch(23, 45),
  )

export const readerFormatTabletPrint: IconFunction = () =>
  svg(
    [64, 86],
    tablet(GREY) +
      box(WHITE, 7, 13, 50, 66) +
      box(GREY, 11, 17, 42, 5) +
      text(11, 26, 10, 9) +
      text(24, 26, 10, 9) +
      box(GREY, 37, 26, 16, 25.5) +
      box(GREY, 11, 56, 18, 18) +
      text(32, 56, 9, 6) +
      text(44, 56, 9, 6) +
      pinch(32, 46),
  )

export const readerFormatPhoneOptimised: IconFunction = () =>
  svg(
    [46, 84],
    phone(WHITE) +
      box(GREY, 6, 15, 34, 7) +
      box(GREY, 6, 25, 24, 3) +
      box(GREY, 6, 32, 34, 19) +
      text(6, 55, 34, 6) +
      text(6, 73, 20, 1) +
      swipeUp(23, 47),
  )

export const readerFormatTabletOptimised: IconFunction = () =>
  svg(
    [64, 86],
    tablet(WHITE) +
      box(GREY, 7, 13, 50, 7) +
      box(GREY, 7, 23, 34, 3) +
      text(7, 31, 23, 7) +
      box(GREY, 34, 31, 23, 19.5) +
      box(GREY, 7, 55, 30, 3) +
      box(GREY, 7, 60, 22, 3) +
      text(7, 67, 50, 4) +
      swipeUp(32, 46),
  )

const ONE = (x: number) => stroked(BAR, 2, `M${x - 3} 31L${x} 28.5V39.5`)
const TWO = (x: number) => stroked(BAR, 2, `M${x - 3} 31.25A3.1 3.1 0 1 1 ${x + 2.1} 33.75L${x - 3.25} 39.5H${x + 3.5}`)

export const readingModeSinglePage: IconFunction = () =>
  svg([86, 64], device(86, 64, 4, GREY, 7) + box(WHITE, 28, 13, 30, 44) + ONE(44))

export const readingModeDualPage: IconFunction = () =>
  svg([86, 64], device(86, 64, 4, GREY, 7) + box(WHITE, 12.5, 13, 30, 44) + box(WHITE, 43.5, 13, 30, 44) + ONE(28.5) + TWO(58.5))
