import {afterEach, expect, test} from 'vitest'

import {config} from '#/core/config/config'
import {EManifestFormat} from '#/core/config/reading-formats'

import {getViewerHeaderConfigs, type HeaderSituation} from './header-layout'
import {getSeparatorByIndex, getFirstPageDateSeparator} from './separators'

const {header} = config.reader
const {overrides} = header
afterEach(() => void (header.overrides = overrides))

test('shows more header items on tablets than on phones', () => {
  const phone = {left: ['back'], middle: ['pageProgress'], right: ['editionNavigation']}
  expect(getViewerHeaderConfigs({deviceType: 'phone'})).toEqual(phone)
  const tablet = {left: ['back', 'dateFirstPage', 'logo'], middle: [], right: ['pageProgress', 'editionNavigation']}
  expect(getViewerHeaderConfigs({deviceType: 'tablet'})).toEqual(tablet)
})

test.each<[Partial<HeaderSituation>, string[]]>([
  [{}, ['search']],
  [{publicationFormat: EManifestFormat.HTML_BUNDLE}, ['close']],
  [{titlePosition: null}, ['search']],
  [{titlePosition: 3}, ['search']],
  [{titlePosition: 4}, ['sharing']],
])('applies the last header override that matches %o', (situation, right) => {
  header.overrides = [
    {specifier: {}, headerConfig: {right: ['sharing']}},
    {specifier: {publicationTitlePositions: [3]}, headerConfig: {right: ['search']}},
    {specifier: {publicationFormat: EManifestFormat.HTML_BUNDLE}, headerConfig: {right: ['close']}},
    {specifier: {deviceType: 'tablet'}},
  ]
  expect(getViewerHeaderConfigs({deviceType: 'phone', ...situation})).toEqual({...header.base, right})
})

test('places separators between neighbouring header items', () => {
  expect([getSeparatorByIndex(0, 1), ...[0, 1, 2].map(index => getSeparatorByIndex(index, 3))]).toEqual([
    undefined,
    'right',
    'both',
    'left',
  ])
})

test.each([
  ['dateFirstPage', undefined],
  ['dateFirstPage logo', 'left'],
  ['dateFirstPage back', 'right'],
  ['back dateFirstPage', 'left'],
  ['back dateFirstPage logo', 'left'],
  ['dateFirstPage logo date', undefined],
  ['logo dateFirstPage date', undefined],
  ['back dateFirstPage search', 'both'],
  ['logo dateFirstPage search', 'right'],
  ['back search dateFirstPage logo', 'both'],
])('places separators beside the first-page date in the header "%s": %s', (place, separator) => {
  const items = place.split(' ')
  expect(getFirstPageDateSeparator(items, items.indexOf('dateFirstPage'))).toBe(separator)
})
