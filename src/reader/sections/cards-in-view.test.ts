import {expect, test} from 'vitest'

import {findActiveCard, findCardsInView} from './cards-in-view'

const row = {slotWidth: 268, cardWidth: 244, margin: 16}

test.each([
  // A phone, scrolled to the first card, to the fourth, to slightly before the fourth, and to the end.
  [0, 390, [0, 1], 0],
  [3 * 268, 390, [3, 4], 3],
  [3 * 268 - 30, 390, [2, 3, 4], 3],
  [8 * 268, 390, [8, 9], 9],
  // A tablet.
  [0, 1024, [0, 1, 2, 3], 1],
])('finds the visible cards at offset %i in a view of %i points', (offset, width, inView, active) => {
  expect(findCardsInView(offset, width, row, 10)).toEqual(inView)
  expect(findActiveCard(inView, 10)).toBe(active)
})
