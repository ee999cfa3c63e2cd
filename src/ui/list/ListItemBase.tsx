import {memo, type ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'

import type {TouchableProps} from '#/ui/buttons/Touchable'
import {makeStyles} from '#/ui/theme/make-styles'

import {ROW_HEIGHT, type RowPosition} from './row-position'
import {RowFrame} from './RowFrame'

export type ListItemBaseProps = Omit<TouchableProps, 'children' | 'style'> &
  RowPosition & {
    leftComponent?: () => ReactNode
    rightComponent?: () => ReactNode
    /** The row grows with this component. */
    centerComponent?: ReactNode
    style?: StyleProp<ViewStyle>
  }

/**
 * The layout of most rows: two components side by side, and `centerComponent` in a second line below them. With `onPress`, the
 * whole row can be pressed.
 */
export const ListItemBase = memo(function ListItemBase({
  leftComponent: renderLeft,
  rightComponent: renderRight,
  centerComponent: secondLine,
  style,
  ...props
}: ListItemBaseProps) {
  const styles = useStyles()
  const sides = (
    <>
      {renderLeft && <View style={[staticStyles.left, renderRight && styles.beside]}>{renderLeft()}</View>}
      {renderRight && <View>{renderRight()}</View>}
    </>
  )
  const content = secondLine ? (
    <>
      <View style={staticStyles.header}>{sides}</View>
      {secondLine}
    </>
  ) : (
    sides
  )
  return (
    <RowFrame {...props} style={[secondLine ? staticStyles.column : staticStyles.row, style]}>
      {content}
    </RowFrame>
  )
})

const staticStyles = StyleSheet.create({
  row: {minHeight: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  column: {paddingTop: 20},
  header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  left: {flex: 1, alignItems: 'flex-start'},
})

const useStyles = makeStyles(({margins}) => ({beside: {marginRight: margins.m}}))
