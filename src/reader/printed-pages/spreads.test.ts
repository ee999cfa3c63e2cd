import {describe, expect, it} from 'vitest'

import {createSpreads, findSpreadOfPage} from './spreads'

const pages = (count: number) => Array.from({length: count}, (_, index) => ({publicationPageId: index}))
const between = (positionIndex: number, id = `slot${positionIndex}`) => ({id, positionIndex})
const show = (spreads: ReturnType<typeof createSpreads>) =>
  spreads.map(({pageIndices, interstitial}) => interstitial?.id ?? pageIndices.join('+')).join(' ')

describe('spreads', () => {
  it.each([
    ['shows single pages', 3, [], false, '0 1 2'],
    ['shows the first page alone, then pairs', 5, [], true, '0 1+2 3+4'],
    ['shows a last page without a neighbour alone', 4, [], true, '0 1+2 3'],
    ['places interstitials before the page of their index', 4, [between(1), between(3)], false, '0 slot1 1 2 slot3 3'],
    ['places an interstitial after the pair that it would split', 5, [between(2)], true, '0 1+2 slot2 3+4'],
    ['keeps the order of interstitials in the same position', 2, [between(1, 'a'), between(1, 'b')], true, '0 a b 1'],
    ['places an interstitial after the last page', 2, [between(9)], false, '0 1 slot9'],
  ] as const)('laying out the pages of an edition: %s', (_, count, slots, sideBySide, expected) => {
    expect(show(createSpreads(pages(count), [...slots], sideBySide))).toBe(expected)
  })

  it('finds the spread that contains a page, or the nearest spread if the page does not exist', () => {
    const spreads = createSpreads(pages(5), [between(0), between(9)], true)
    expect([-1, 0, 2, 4, 7].map(index => findSpreadOfPage(spreads, index))).toEqual([1, 1, 2, 3, 3])
  })
})
