import {memo, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'

import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'
import {useTheme} from '#/ui/theme/theme-context'

import type {RowLook} from './list-item-wrap-style'
import {useListItemWrapStyle} from './list-item-wraps'

type Props = Omit<TouchableProps, 'children'> & RowLook & {leftComponent?: () => ReactNode; rightComponent?: () => ReactNode}

/** Two free parts, as high as they need. */
export const ListItemLargeWithValue = memo(function ListItemLargeWithValue({
  leftComponent,
  rightComponent,
  onPress,
  style,
  ...props
}: Props) {
  const {margins} = useTheme()
  const frame = [plain.row, useListItemWrapStyle(props), {padding: margins.m}, style]
  const content = (
    <>
      <View style={plain.left}>{leftComponent?.()}</View>
      <View style={plain.right}>{rightComponent?.()}</View>
    </>
  )
  return onPress ? (
    <Touchable {...props} onPress={onPress} style={frame}>
      {content}
    </Touchable>
  ) : (
    <View {...props} style={frame}>
      {content}
    </View>
  )
})

const plain = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  left: {flexGrow: 1, maxWidth: '70%', justifyContent: 'center'},
  right: {flexShrink: 1, justifyContent: 'center'},
})
