import {describe, expect, it} from 'vitest'

import {createSpreads, findSpreadOfPage} from './spreads'

const pages = (count: number) => Array.from({length: count}, (_, index) => ({publicationPageId: index}))
const between = (positionIndex: number, id = `slot${positionIndex}`) => ({id, positionIndex})
const show = (spreads: ReturnType<typeof createSpreads>) =>
  spreads.map(({pageIndices, interstitial}) => interstitial?.id ?? pageIndices.join('+')).join(' ')

describe('spreads', () => {
  it.each([
    ['single pages', 3, [], false, '0 1 2'],
    ['the first page alone, then pairs', 5, [], true, '0 1+2 3+4'],
    ['a last page without a neighbour', 4, [], true, '0 1+2 3'],
    ['slots before the page of their index', 4, [between(1), between(3)], false, '0 slot1 1 2 slot3 3'],
    ['a slot that would part a pair follows it', 5, [between(2)], true, '0 1+2 slot2 3+4'],
    ['slots of one place in the given order', 2, [between(1, 'a'), between(1, 'b')], true, '0 a b 1'],
    ['a slot beyond the last page', 2, [between(9)], false, '0 1 slot9'],
  ] as const)('%s', (_, count, slots, sideBySide, expected) => {
    expect(show(createSpreads(pages(count), [...slots], sideBySide))).toBe(expected)
  })

  it('finds the spread of a page, and the nearest for a page that is not there', () => {
    const spreads = createSpreads(pages(5), [between(0), between(9)], true)
    expect([-1, 0, 2, 4, 7].map(index => findSpreadOfPage(spreads, index))).toEqual([1, 1, 2, 3, 3])
  })
})
