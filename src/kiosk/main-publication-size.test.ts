import {expect, it} from 'vitest'

import {device} from '#/platform/device'
import {setWindowSize} from '#/platform/device.node'

// The device type must be set before the import, because the module reads it while it loads.
device.kind = 'tablet'
const {getMainPubThumbDimensions} = await import('./main-publication-size')
const {margins} = (await import('#/ui/theme/theme')).default

it.each([
  {kind: 'tablet', width: 1194, height: 834, bottomOffset: 69, cover: {width: 390.75, height: 521}},
  {kind: 'tablet', width: 1400, height: 2000, bottomOffset: 0, cover: {width: 1041.75, height: 1389}},
  {kind: 'tablet', width: 3000, height: 2900, bottomOffset: 0, cover: {width: 1500, height: 2000}},
  {kind: 'phone', width: 390, height: 844, bottomOffset: 0, cover: {width: 330.64, height: 440.86}},
] as const)('calculates the cover size in a $kind window of $width x $height', ({kind, width, height, bottomOffset, cover}) => {
  device.kind = kind
  setWindowSize({width, height})
  const size = getMainPubThumbDimensions(0.75, margins, 49, bottomOffset)
  expect(size.width).toBeCloseTo(cover.width, 1)
  expect(size.height).toBeCloseTo(cover.height, 1)
})
