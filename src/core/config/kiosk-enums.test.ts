import {expect, test} from 'vitest'

import {isFolviaSlider} from './kiosk-enums'

test('identifies the kiosk slider with leaflets by its exact type', () => {
  expect([{type: 'FOLVIA'}, {type: 'folvia'}, {}].map(isFolviaSlider)).toEqual([true, false, false])
})
