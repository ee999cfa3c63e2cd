import {expect, test} from 'vitest'

import {getActiveSectionIndex, getSections} from '#/catalogue/formats/sections'

const pagesOf = (...categories: (string | undefined)[]) =>
  categories.map((pageCategory, index) => ({pageCategory, pageNumber: index + 1}))

test.each([
  {categories: ['Sport', ' sport ', 'News', undefined, 'SPORT', ' '], sections: {Sport: [1, 2, 5], News: [3]}},
  {categories: ['News', '2024', '02', '9'], sections: {9: [4], 2024: [2], News: [1], '02': [3]}},
  {
    categories: ['__proto__', 'constructor'],
    sections: Object.fromEntries([
      ['__proto__', [1]],
      ['constructor', [2]],
    ]),
  },
])('groups pages into sections by category: $categories', ({categories, sections}) => {
  const expected = Object.entries(sections).map(([name, pages]) => ({name, pages}))
  expect(getSections(pagesOf(...categories))).toEqual(expected)
})

test('determines the current section by the last visible page that belongs to a section', () => {
  const sections = getSections(pagesOf('News', 'News', 'Sport'))
  expect([[1, 3], [3, 4], [4], []].map(pages => getActiveSectionIndex(pages, sections))).toEqual([1, 1, -1, -1])
})
