import {expect, test} from 'vitest'

import {EExternalWebContentModule, isExternalWebContentModule, isFolviaSlider} from '#/core/vocabularies'

test('a module is known by its member name only', () => {
  expect(['LIVE_NEWS', 'liveNews', ''].map(isExternalWebContentModule)).toEqual([true, false, false])
})

test('the leaflet slider is known by its exact type', () => {
  expect([{type: 'FOLVIA'}, {type: 'folvia'}, {}].map(isFolviaSlider)).toEqual([true, false, false])
})

test('web content modules come in their fixed order', () => {
  const keys = Object.values(EExternalWebContentModule)
  expect([keys.length, keys[0], keys.at(-1)]).toEqual([13, 'default', 'webBookmarks'])
})
