import {expect, test} from 'vitest'

import {themes} from '#title/theme/tokens'

import {findFaintTexts} from './contrast-fixture'

/** The newspaper's own choice. */
const greyMessages = 'ColorPopupText on ColorPopupBackgroundcolor'

test.each(['light', 'dark'] as const)('texts can be read on their backgrounds in the %s mode', mode => {
  expect(findFaintTexts(themes[mode])).toEqual([greyMessages])
})
