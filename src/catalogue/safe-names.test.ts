import {expect, test} from 'vitest'

import {isSafePathSegment, isSafeRelativePath} from './safe-names'

test.each(['', '..', 'a/b', 'a\\b', '%2e%2e%2f1', '1?2', '1#2', '1\n2', '1\u0085', null, {}])('%j names no file', id =>
  expect(isSafePathSegment(id)).toBe(false),
)

test('numbers, dots within and letters of any language name files', () => {
  expect([12, 'v1.2', 'Édition spéciale'].every(isSafePathSegment)).toBe(true)
  expect(isSafeRelativePath('pages/1.html')).toBe(true)
})
