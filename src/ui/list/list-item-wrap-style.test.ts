import {expect, test} from 'vitest'

import theme from '#/ui/theme/theme'

import {ListItemColorType} from './row-position'
import {listItemWrapStyle, type RowLook} from './list-item-wrap-style'

const {borderRadius: round} = theme.x.listItemList

test.each<[string, RowLook, top: number, bottom: number]>([
  ['rounds all corners of a separate row', {type: 'rounded'}, round, round],
  ['rounds the top corners of the first row in a list', {type: 'list', isFirst: true}, round, 0],
  ['rounds the bottom corners of the last row in a list', {type: 'list', isLast: true}, 0, round],
  ['rounds all corners of the only row in a list', {type: 'list', isFirst: true, isLast: true}, round, round],
  ['rounds no corners of a row between others', {type: 'list'}, 0, 0],
  ['rounds no corners of a row without a type', {isFirst: true, isLast: true}, 0, 0],
])('the row style %s', (_, look, top, bottom) => {
  expect(listItemWrapStyle(theme, look)).toMatchObject({
    borderTopLeftRadius: top,
    borderTopRightRadius: top,
    borderBottomLeftRadius: bottom,
    borderBottomRightRadius: bottom,
  })
})

test('changes the background of a row only for the inverted colour type', () => {
  const {ColorListitemDefaultBackgroundcolor: plain, ColorListitemInvertedBackgroundcolor: inverted} = theme.tokens
  const getBackground = (colorType: ListItemColorType) => listItemWrapStyle(theme, {colorType}).backgroundColor
  expect(Object.values(ListItemColorType).map(getBackground)).toEqual([plain, inverted, plain])
})
