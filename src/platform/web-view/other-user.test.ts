import {expect, test} from 'vitest'

import {isOtherUser} from './other-user'

const reader = (email: string, reference = '') => ({email, reference})

test.each([
  ['another e-mail address', true, reader('ida'), reader('tom')],
  ['the same address with another reference', true, reader('S-1', 'R-1'), reader('S-1', 'R-2')],
  ['the same address without a reference', false, reader('ida', 'R-1'), reader('ida')],
  ['the first sign-in', false, reader(''), reader('ida', 'R-1')],
  ['a sign-out', false, reader('ida', 'R-1'), reader('')],
])('%s means that another user has signed in: %s', (_change, expected, before, now) =>
  expect(isOtherUser(before, now)).toBe(expected),
)
