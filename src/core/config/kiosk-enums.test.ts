/*
 * Checks that the guard for leaflet carousels compares the type exactly, including its case.
 */
import {expect, test} from 'vitest'

import {isFolviaSlider} from './kiosk-enums'

test('recognizes only kiosk carousels of the type "FOLVIA" as leaflet carousels', () => {
  expect([{type: 'FOLVIA'}, {type: 'folvia'}, {}].map(isFolviaSlider)).toEqual([true, false, false])
})
