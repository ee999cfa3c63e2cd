import {memo} from 'react'

import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'

import {ListItemSingleLineText, PressableText} from './list-texts'
import type {ListItemBaseProps} from './ListItemBase'
import {ListItemColorType, ROW_HEIGHT} from './row-position'
import {ListItemWrap} from './list-item-wraps'

export type ListItemProps = Omit<ListItemBaseProps, 'leftComponent'> & {
  label: string
  value?: string
  onLabelPress?: () => void
  onValuePress?: () => void
  colorType?: ListItemColorType
}

/** The general list row: a label on the left, a value or another component on the right, and `centerComponent` below them. */
export const ListItem = memo(function ListItem({
  label,
  value,
  onLabelPress,
  onValuePress,
  rightComponent,
  colorType = ListItemColorType.default,
  ...props
}: ListItemProps) {
  const {activeOpacity, disabled, centerComponent: secondLine} = props
  const touchProps = {activeOpacity, hasRowHeight: !secondLine}
  const renderLabel = () =>
    onLabelPress ? (
      <PressablePart {...touchProps} text={label} onPress={onLabelPress} disabled={disabled} />
    ) : (
      <ListItemSingleLineText text={label} colorType={colorType} disabled={!!disabled} />
    )
  const renderValue = () =>
    onValuePress ? <PressablePart {...touchProps} text={value} onPress={onValuePress} /> : <ListItemSingleLineText text={value} />
  return (
    <ListItemWrap
      {...props}
      colorType={colorType}
      leftComponent={renderLabel}
      rightComponent={rightComponent ?? (value ? renderValue : undefined)}
    />
  )
})

function PressablePart({text, hasRowHeight, ...props}: TouchableProps & {text?: string; hasRowHeight: boolean}) {
  return (
    <Touchable {...props} style={[{justifyContent: 'center'}, hasRowHeight && {minHeight: ROW_HEIGHT}]}>
      <PressableText text={text} />
    </Touchable>
  )
}
