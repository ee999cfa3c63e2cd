import {expect, it} from 'vitest'

import {isCoverId} from './covers'

it.each([
  [710001, true],
  ['710001', true],
  ['', false],
  ['../state', false],
  ['7.1', false],
  [-3, false],
  [null, false],
])('accepts %j as a cover id: %s', (id, expected) => expect(isCoverId(id)).toBe(expected))
