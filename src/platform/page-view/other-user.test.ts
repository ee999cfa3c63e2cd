import {expect, test} from 'vitest'

import {isOtherUser} from './other-user'

const reader = (email: string, reference = '') => ({email, reference})

test.each([
  ['another e-mail address', reader('ida'), reader('tom'), true],
  ['the same address with another reference', reader('S-1', 'R-1'), reader('S-1', 'R-2'), true],
  ['the same address without a reference', reader('ida', 'R-1'), reader('ida'), false],
  ['the first sign-in', reader(''), reader('ida', 'R-1'), false],
  ['a sign-out', reader('ida', 'R-1'), reader(''), false],
])('%s counts as another user: %s', (_change, before, now, expected) => expect(isOtherUser(before, now)).toBe(expected))
