import {expect, test} from 'vitest'

import {clampScale, clampOffset, getDismissOpacity, shouldDismiss} from './zoom'

test('limits how far an image can be zoomed and moved', () => {
  expect([0.4, 2, 9].map(clampScale)).toEqual([1, 2, 5])
  // An image as wide as the window (400 points) is 1200 points wide at scale 3, so it extends 400 points beyond each side.
  expect(clampOffset(1000, 400, 3) * 3).toBeCloseTo(400)
  expect(clampOffset(-1000, 400, 3) * 3).toBeCloseTo(-400)
  expect(clampOffset(50, 400, 1)).toBe(0)
})

test.each([
  ['stays open after a short drag', 100, 0, false],
  ['closes after a longer drag', 101, 0, true],
  ['closes after a fast swipe', 25, 501, true],
  ['stays open after a drag upwards', -10, 0, false],
])('the image viewer %s', (_, way, speed, closes) => expect(shouldDismiss(way, speed)).toBe(closes))

test('fades the image while the user drags it down to close the viewer', () => {
  expect([0, 50, 100, 400].map(getDismissOpacity)).toEqual([1, 0.9, 0.8, 0.8])
})
