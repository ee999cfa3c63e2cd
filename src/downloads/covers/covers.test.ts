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
])('%j names a cover: %s', (id, expected) => expect(isCoverId(id)).toBe(expected))
