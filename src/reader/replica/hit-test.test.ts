import {expect, test} from 'vitest'

import {findContentOnCoordinates, hasNoClickableContentAnywhere} from './hit-test'

const area = (ContentId: number, StartX: number) => ({ContentId, StartX, StartY: 20_000, Width: 30_000, Height: 10_000})
const coordinates = {
  Pages: [
    {PublicationPageId: 11, Content: [area(1, 10_000), area(2, 30_000)]},
    {PublicationPageId: 12, Content: []},
  ],
}

test.each([
  [11, 0.1, 0.2, {kind: 'article', contentId: 1}],
  [11, 0.4, 0.3, {kind: 'article', contentId: 1}],
  [11, 0.41, 0.3, {kind: 'article', contentId: 2}],
  [11, 0.41, 0.31, {kind: 'miss'}],
  [12, 0.1, 0.2, {kind: 'barePage'}],
  [13, 0.1, 0.2, {kind: 'barePage'}],
])('finds the article on page %i at the position (%f, %f)', (page, x, y, hit) => {
  expect(findContentOnCoordinates(page, x, y, coordinates)).toEqual(hit)
})

test('detects an edition without articles that can be tapped', () => {
  expect(hasNoClickableContentAnywhere(coordinates)).toBe(false)
  expect(hasNoClickableContentAnywhere({Pages: coordinates.Pages.slice(1)})).toBe(true)
})
