import {expect, test} from 'vitest'

import {appendOpacityHexCodeToColor, fractionToHex} from './alpha'

test.each([
  [1, 'FF'],
  [0.99, 'FC'],
  [0.9, 'E6'],
  [0.7, 'B3'],
  [0.5, '80'],
  [0.3, '4D'],
  [0.1, '1A'],
  [0.01, '03'],
  [0, '00'],
])('appends the opacity %s to a colour as %s', (opacity, code) => {
  expect(appendOpacityHexCodeToColor('#f8f8f8', opacity)).toBe(`#f8f8f8${code}`)
})

test.each([
  [1, 'ff'],
  [0.8, 'cc'],
  [0.5, '7f'],
  [0.05, '0c'],
  [0, '00'],
])('converts the fraction %s to the hex code %s', (fraction, code) => {
  expect(fractionToHex(fraction)).toBe(code)
})
