import {expect, test} from 'vitest'

import {isOtherUser} from './other-user'

const reader = (email: string, reference = '') => ({email, reference})

test.each([
  ['another address', reader('ida'), reader('tom'), true],
  ['two of one subscription, whose names nobody sends', reader('S-1', 'R-1'), reader('S-1', 'R-2'), true],
  ['the same one, of whom less is known', reader('ida', 'R-1'), reader('ida'), false],
  ['the first one', reader(''), reader('ida', 'R-1'), false],
  ['nobody any more', reader('ida', 'R-1'), reader(''), false],
])('%s', (_who, before, now, expected) => expect(isOtherUser(before, now)).toBe(expected))
