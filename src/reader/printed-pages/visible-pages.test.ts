import {expect, it} from 'vitest'

import {planCloseUp} from './close-up'
import {layOutPages} from './page-layout'
import {findPagesInView, findTappedPoint} from './visible-pages'

const view = {width: 800, height: 500}
const [left, right] = layOutPages(view, [0.8, 0.8], 0.5)
const pages = [
  {publicationPageId: 4, box: left!},
  {publicationPageId: 5, box: right!},
]
const whole = {scale: 1, x: 0, y: 0}

it('displays two pages side by side', () => {
  expect([left, right]).toEqual([
    {x: 0, y: 0, width: 400, height: 500},
    {x: 400, y: 0, width: 400, height: 500},
  ])
})

it('finds the visible part of each page', () => {
  expect(findPagesInView(pages, view, whole).map(page => page.viewContainsPagePercentage)).toEqual([1, 1])
  expect(findPagesInView(pages, view, {scale: 2, x: -800, y: -250})).toEqual([
    {publicationPageId: 5, viewContainsPagePercentage: 0.5, x: 0, y: 0.25, width: 1, height: 0.5},
  ])
})

it('converts the position of a tap to fractions of the tapped page', () => {
  expect(findTappedPoint(pages, whole, {x: 500, y: 250})).toEqual({publicationPageId: 5, x: 0.25, y: 0.5})
  expect(findTappedPoint(pages, {scale: 2, x: -800, y: -250}, {x: 200, y: 250})).toEqual({publicationPageId: 5, x: 0.25, y: 0.5})
})

it.each([
  ['on the left', {x: 10, y: 250}],
  ['on the right', {x: 790, y: 250}],
  ['above', {x: 400, y: 10}],
  ['below', {x: 400, y: 490}],
])('ignores a tap outside the pages: %s', (_where, tap) =>
  expect(findTappedPoint(pages, {scale: 0.9, x: 40, y: 25}, tap)).toBeUndefined(),
)

it('reuses a close-up while it covers the visible part of the page', () => {
  const first = planCloseUp(right!, view, {scale: 4, x: -2000, y: -700}, 0.5)!
  expect(first.area.width * right!.width * 4).toBeGreaterThan(view.width)
  expect(first.pixels).toEqual({width: first.box.width * 2, height: first.box.height * 2})
  expect(first.pixels.width * first.pixels.height).toBeLessThanOrEqual(6_000_000)
  expect(planCloseUp(right!, view, {scale: 4, x: -2030, y: -720}, 0.5, first)).toBe(first)
  expect(planCloseUp(right!, view, {scale: 4, x: -2400, y: -1200}, 0.5, first)).not.toBe(first)
  expect(planCloseUp(right!, view, {scale: 4, x: 0, y: 0}, 0.5)).toBeUndefined()
  expect(planCloseUp(right!, view, whole, 0.5)).toBeUndefined()
})
