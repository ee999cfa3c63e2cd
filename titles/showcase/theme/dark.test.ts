import {expect, test} from 'vitest'

import {findFaintTexts} from '#/ui/theme/contrast-fixture'

import {dark} from './dark'

test('in the dark, texts can be read on their backgrounds', () => expect(findFaintTexts(dark)).toEqual([]))
