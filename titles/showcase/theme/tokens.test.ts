import {expect, test} from 'vitest'

import {findFaintTexts} from '#/ui/theme/contrast-fixture'

import {themes} from './tokens'

test.each(['light', 'dark'] as const)('texts can be read on their backgrounds in the %s mode', mode => {
  expect(findFaintTexts(themes[mode])).toEqual([])
})
