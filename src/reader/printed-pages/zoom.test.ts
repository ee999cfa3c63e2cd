import {expect, it} from 'vitest'

import {findBounds, keepInBounds, keepVisiblePart, zoomAround} from './zoom'

const view = {width: 400, height: 700}
const page = {x: 20, y: 50, width: 360, height: 600}

it('keeps the point under the finger in place while zooming', () => {
  const before = {scale: 2, x: -100, y: -30}
  const after = zoomAround(before, 5, 150, 220)
  const pointOf = ({scale, x, y}: typeof before) => [(150 - x) / scale, (220 - y) / scale]
  expect(pointOf(after)).toEqual(pointOf(before))
})

it('limits how far a zoomed page can be moved', () => {
  expect(findBounds(view, page, 2)).toEqual({x: {from: -360, to: -40}, y: {from: -600, to: -100}})
  expect(findBounds(view, page, 1.1).y).toEqual({from: expect.closeTo(-35), to: expect.closeTo(-35)})
})

it('moves a page back after the user has dragged or zoomed it beyond its limits', () => {
  expect(keepInBounds(view, page, {scale: 2, x: 80, y: -9999})).toEqual({scale: 2, x: -40, y: -600})
  expect(keepInBounds(view, page, {scale: 0.8, x: 80, y: 5})).toEqual({scale: 1, x: 0, y: 0})
})

it('keeps a zoomed page in place when the view becomes smaller', () => {
  const seen = ({scale, x, y}: {scale: number; x: number; y: number}, box: typeof page) =>
    [box.x * scale + x, box.y * scale + y, box.width * scale, box.height * scale].map(Math.round)
  const [zoom, smaller] = [
    {scale: 2, x: -100, y: -300},
    {x: 50, y: 0, width: 300, height: 500},
  ]
  expect(seen(keepVisiblePart(zoom, page, smaller), smaller)).toEqual(seen(zoom, page))
})
