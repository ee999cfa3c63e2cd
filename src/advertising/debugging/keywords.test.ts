import {expect, test} from 'vitest'

import {formatKeywords, parseKeywords} from './keywords'

test.each([
  ['', []],
  ['a,b', ['a', 'b']],
  ['a, b,', ['a', ' b', '']],
])('"%s" is parsed as the keywords %o and formatted back', (text, keywords) => {
  expect(parseKeywords(text)).toEqual(keywords)
  expect(formatKeywords(keywords)).toBe(text)
})
