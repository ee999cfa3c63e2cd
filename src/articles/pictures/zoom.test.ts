import {expect, test} from 'vitest'

import {clampScale, clampShift, getDismissOpacity, isDismissed} from './zoom'

test('a zoomed picture covers the window up to its edges', () => {
  expect([0.4, 2, 9].map(clampScale)).toEqual([1, 2, 5])
  // At scale 3, a page of 400 points extends beyond the window by 400 points on each side.
  expect(clampShift(1000, 400, 3) * 3).toBeCloseTo(400)
  expect(clampShift(-1000, 400, 3) * 3).toBeCloseTo(-400)
  expect(clampShift(50, 400, 1)).toBe(0)
})

test.each([
  ['a slow drag', 100, 0, false],
  ['a longer one', 101, 0, true],
  ['a flick', 25, 501, true],
  ['a drag back up', -10, 0, false],
])('%s closes the viewer or not', (_, way, speed, closes) => expect(isDismissed(way, speed)).toBe(closes))

test('the viewer fades over the first part of the way', () => {
  expect([0, 50, 100, 400].map(getDismissOpacity)).toEqual([1, 0.9, 0.8, 0.8])
})
