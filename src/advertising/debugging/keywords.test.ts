import {expect, test} from 'vitest'

import {formatKeywords, parseKeywords} from './keywords'

test.each([
  ['', []],
  ['a,b', ['a', 'b']],
  ['a, b,', ['a', ' b', '']],
])('"%s" are the keywords %o, and is shown again', (text, keywords) => {
  expect(parseKeywords(text)).toEqual(keywords)
  expect(formatKeywords(keywords)).toBe(text)
})
