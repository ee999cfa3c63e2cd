import {expect, test} from 'vitest'

import theme from '#/ui/theme/theme'

import {ListItemColorType} from './row-position'
import {listItemWrapStyle, type RowLook} from './list-item-wrap-style'

const {borderRadius: round} = theme.x.listItemList

test.each<[string, RowLook, top: number, bottom: number]>([
  ['a row of its own is rounded all over', {type: 'rounded'}, round, round],
  ['the first of a list at its top', {type: 'list', isFirst: true}, round, 0],
  ['the last of a list at its bottom', {type: 'list', isLast: true}, 0, round],
  ['the only one of a list all over', {type: 'list', isFirst: true, isLast: true}, round, round],
  ['a row between others nowhere', {type: 'list'}, 0, 0],
  ['a row without a type nowhere', {isFirst: true, isLast: true}, 0, 0],
])('%s', (_, look, top, bottom) => {
  expect(listItemWrapStyle(theme, look)).toMatchObject({
    borderTopLeftRadius: top,
    borderTopRightRadius: top,
    borderBottomLeftRadius: bottom,
    borderBottomRightRadius: bottom,
  })
})

test('only the inverted variant changes the background', () => {
  const {ColorListitemDefaultBackgroundcolor: plain, ColorListitemInvertedBackgroundcolor: inverted} = theme.tokens
  const getBackground = (colorType: ListItemColorType) => listItemWrapStyle(theme, {colorType}).backgroundColor
  expect(Object.values(ListItemColorType).map(getBackground)).toEqual([plain, inverted, plain])
})
