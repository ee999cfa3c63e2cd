import {expect, it} from 'vitest'

import {isNumericId} from './covers'

it.each([
  [710001, true],
  ['710001', true],
  ['', false],
  ['../state', false],
  ['7.1', false],
  [-3, false],
  [null, false],
])('accepts %j as an id: %s', (id, expected) => expect(isNumericId(id)).toBe(expected))
