/*
 * Splits text at commas and joins the result again, to check that leading spaces and a trailing
 * comma survive the round trip.
 */
import {expect, test} from 'vitest'

import {formatKeywords, parseKeywords} from './keywords'

test.each([
  ['', []],
  ['a,b', ['a', 'b']],
  ['a, b,', ['a', ' b', '']],
])('converts the text "%s" to the keywords %o and back', (text, keywords) => {
  expect(parseKeywords(text)).toEqual(keywords)
  expect(formatKeywords(keywords)).toBe(text)
})
