import {expect, test} from 'vitest'

import {getSizeText} from './size-text'

test.each([
  [0, '0 B'],
  [999, '999 B'],
  [1000, '1 kB'],
  [1005, '1.01 kB'],
  [1_234_567 + 250_000, '1.48 MB'],
  [999_994, '999.99 kB'],
  [999_995, '1 MB'],
  [2_500_000_000, '2.5 GB'],
])('formats %i bytes as %s', (bytes, text) => {
  expect(getSizeText(bytes)).toBe(text)
})
