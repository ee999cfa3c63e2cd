import type {ViewStyle} from 'react-native'

import {getComponentSettings} from '#/ui/theme/component-settings'
import type {Theme} from '#/ui/theme/types'

import {ListItemColorType, getCornerRadii, type RowPosition} from './row-position'

export type RowLook = RowPosition & {colorType?: ListItemColorType}

/**
 * Styles common to all rows: corners by position, background by `colorType`. The outline is the ring around the row that has the
 * keyboard focus.
 */
export function listItemWrapStyle(theme: Theme, {type, isFirst, isLast, colorType}: RowLook): ViewStyle {
  const {tokens, margins} = theme
  const getRadius = (isAtEnd = false) => {
    const isRounded = type === 'rounded' || (type === 'list' && isAtEnd)
    return isRounded ? getComponentSettings(theme).listItemList.borderRadius : 0
  }
  return {
    ...getCornerRadii(getRadius(isFirst), getRadius(isLast)),
    paddingHorizontal: margins.m,
    ...(colorType === ListItemColorType.inverted
      ? {backgroundColor: tokens.ColorListitemInvertedBackgroundcolor, outlineColor: tokens.ColorListitemInvertedText}
      : {backgroundColor: tokens.ColorListitemDefaultBackgroundcolor}),
  }
}
