import {expect, test} from 'vitest'

import {formatKeywords, parseKeywords} from './keywords'

test.each([
  ['', []],
  ['a,b', ['a', 'b']],
  ['a, b,', ['a', ' b', '']],
])('parses "%s" as the keywords %o, and formats them as the same text', (text, keywords) => {
  expect(parseKeywords(text)).toEqual(keywords)
  expect(formatKeywords(keywords)).toBe(text)
})
