import {describe, expect, test} from 'vitest'

import {findLowContrastTexts} from '#/ui/theme/contrast-fixture'

import {titles} from './all-titles'

/** Colour pairs with low contrast that the newspaper has chosen on purpose. */
const accepted: Record<string, string[]> = {quillet: ['ColorPopupText on ColorPopupBackgroundcolor']}

describe.each(titles)('the newspaper %s', title => {
  test.each(['light', 'dark'] as const)('has readable text colours in the %s theme', async mode => {
    const {themes} = await import(`./${title}/theme/tokens.ts`)
    expect(findLowContrastTexts(themes[mode])).toEqual(accepted[title] ?? [])
  })
})
