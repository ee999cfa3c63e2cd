import {expect, it} from 'vitest'

import {calculatePublicationCardWidth, getGridPublicationCardWidth} from './card-sizing'

it.each([
  {card: 150, visible: 390, width: 150},
  {card: 165, visible: 390, width: 153.45},
  {card: 180, visible: 390, width: 190.8},
  {card: 150, visible: 1024, width: 150, note: 'keeps the first answer'},
  {card: 150.0001, visible: 1024, width: 145.5},
  {card: 40, visible: 10, width: 40, note: 'nothing fits'},
  {card: 0, visible: 0, width: 0},
])('adjusts the card width from $card to $width in a carousel with a width of $visible', ({card, visible, width}) => {
  expect(calculatePublicationCardWidth(card, visible)).toBeCloseTo(width, 2)
})

it.each([
  [390, 160],
  [320, 132],
])('in a grid with a width of %i, the cards have a width of %i', (available, width) => {
  expect(getGridPublicationCardWidth(available, 8, 10)).toBe(width)
})
