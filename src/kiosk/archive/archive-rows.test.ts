import {expect, test} from 'vitest'

import {getGridPublicationCardWidth} from '#/kiosk/cards/card-sizing'

import {getGridPublicationCardColumnCount, getRows} from './archive-rows'
import type {Segment} from './archive-segments'

test.each([
  [390, 160, 2],
  [320, 132, 2],
  [768, 160, 4],
  [1024, 160, 5],
])('a window with a width of %i shows cards with a width of %i in %i columns', (windowWidth, cardWidth, columnCount) => {
  expect(getGridPublicationCardWidth(windowWidth, 8, 10)).toBe(cardWidth)
  expect(getGridPublicationCardColumnCount(cardWidth, windowWidth - 16, 10)).toBe(columnCount)
})

test('the grid has at least one column, even in a very narrow window', () => {
  expect(getGridPublicationCardColumnCount(160, 100, 10)).toBe(1)
})

test('splits the editions in a grid into rows', () => {
  const segment = (key: string, count: number, isCarousel: boolean) =>
    ({key, isCarousel, publications: Array.from({length: count}, (_, index) => index)}) as unknown as Segment
  const rows = getRows([segment('May', 5, false), segment('April', 5, true)], 3)
  expect(
    rows.map(({key, publications, fillerCount, isFirst, isLast}) => [key, publications, fillerCount, isFirst, isLast]),
  ).toEqual([
    ['May-0', [0, 1, 2], 0, true, false],
    ['May-3', [3, 4], 1, false, true],
    ['April-0', [0, 1, 2, 3, 4], 0, true, true],
  ])
})
