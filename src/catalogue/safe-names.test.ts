/*
 * Checks which external ids are accepted as file names, and that a plain relative path passes.
 */
import {expect, test} from 'vitest'

import {isSafePathSegment, isSafeRelativePath} from './safe-names'

test.each(['', '..', 'a/b', 'a\\b', '%2e%2e%2f1', '1?2', '1#2', '1\n2', '1\u0085', null, {}])('rejects %j as a file name', id =>
  expect(isSafePathSegment(id)).toBe(false),
)

test('accepts numbers, inner dots and letters of any language as file names', () => {
  expect([12, 'v1.2', 'Édition spéciale'].every(isSafePathSegment)).toBe(true)
  expect(isSafeRelativePath('pages/1.html')).toBe(true)
})
