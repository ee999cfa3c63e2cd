import {memo, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'

import type {TouchableProps} from '#/ui/buttons/Touchable'
import {useTheme} from '#/ui/theme/theme-context'

import type {RowLook} from './list-item-wrap-style'
import {useListItemWrapStyle} from './list-item-wraps'
import {RowFrame} from './RowFrame'

type Props = Omit<TouchableProps, 'children'> & RowLook & {leftComponent?: () => ReactNode; rightComponent?: () => ReactNode}

/** A row with two components of any height. */
export const ListItemLargeWithValue = memo(function ListItemLargeWithValue({
  leftComponent,
  rightComponent,
  style,
  ...props
}: Props) {
  const {margins} = useTheme()
  const containerStyle = [staticStyles.row, useListItemWrapStyle(props), {padding: margins.m}, style]
  return (
    <RowFrame {...props} style={containerStyle}>
      <View style={staticStyles.left}>{leftComponent?.()}</View>
      <View style={staticStyles.right}>{rightComponent?.()}</View>
    </RowFrame>
  )
})

const staticStyles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  left: {flexGrow: 1, maxWidth: '70%', justifyContent: 'center'},
  right: {flexShrink: 1, justifyContent: 'center'},
})
