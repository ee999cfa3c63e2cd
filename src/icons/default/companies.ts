/*
 * Draws two company logos at 24 by 24, one in fixed colours and one in the caller's colour.
 */
import type {IconFunction} from '#/icons/icon-function'
import {filled, svg} from '#/icons/markup'

/**
 * Four coloured areas are clipped to the outline of the letter. They overlap slightly at their
 * borders and later ones cover earlier ones, so their order decides where the colours meet.
 */
export const google: IconFunction = () =>
  svg(
    [24, 24, '0 0 48 48'],
    '<defs><path id="google-letter" d="M24 44A20 20 0 1 1 40.699 12.994L34.019 17.396A12 12 0 1 0 35.314 28H24V20H43.6A20 20 0 0 1 43.6 28H43.596A20 20 0 0 1 24 44Z"/><clipPath id="google-clip"><use href="#google-letter"/></clipPath></defs>' +
      '<g clip-path="url(#google-clip)">' +
      filled('#FBBC05', 'M0 8L24 24L0 40Z') +
      filled('#EA4335', 'M0 10V0H48V14L24 24Z') +
      filled('#34A853', 'M0 38V48H42V38L24 24Z') +
      filled('#4285F4', 'M24 18H48V48H38.5L33 33L24 28Z') +
      '</g>',
  )

/**
 * The outline is taller than wide: 1000 units become 24, and 814 become about 19.5.
 */
export const apple: IconFunction = ({color}) =>
  svg(
    [24, 24, '0 0 814 1000'],
    filled(
      color,
      'M410 262C455 262 520 215 610 222C665 226 735 250 780 318C700 366 648 446 652 530C656 625 715 700 800 735C775 815 690 1000 590 1000C530 1000 500 962 425 962C350 962 315 1000 262 1000C160 1000 0 770 0 540C0 340 125 225 250 225C325 225 370 262 410 262ZM405 215C400 110 490 5 600 0C608 105 520 212 405 215Z',
    ),
  )
