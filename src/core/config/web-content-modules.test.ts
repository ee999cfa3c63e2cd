import {expect, test} from 'vitest'

import {isFolviaSlider} from './kiosk-words'
import {isExternalWebContentModule} from './web-content-modules'

test('a module is known by its member name only', () => {
  expect(['LIVE_NEWS', 'liveNews', ''].map(isExternalWebContentModule)).toEqual([true, false, false])
})

test('the leaflet slider is known by its exact type', () => {
  expect([{type: 'FOLVIA'}, {type: 'folvia'}, {}].map(isFolviaSlider)).toEqual([true, false, false])
})
