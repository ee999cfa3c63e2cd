import {memo} from 'react'

import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'
import {ItemSeparator} from '#/ui/list/separators'
import {Label, LinkText, Value} from '#/ui/list/settings-texts'
import {SingleLinePressableWrap, SingleLineWrap} from '#/ui/list/settings-wraps'

interface Props {
  label: string
  value?: string
  /** Makes the whole row pressable. If undefined, the label and the value can have their own handlers. */
  onPress?: () => void
  onLabelPress?: () => void
  onValuePress?: () => void
  activeOpacity?: number
  disabled?: boolean
  noBottomSeparator?: boolean
  testID?: string
}

/** A row with a label and a value. */
export const SettingsItem = memo(function SettingsItem({noBottomSeparator = false, ...row}: Props) {
  return (
    <>
      {row.onPress ? <PressableRow {...row} /> : <RowWithPressableTexts {...row} />}
      {!noBottomSeparator && <ItemSeparator />}
    </>
  )
})

/**
 * Style for the text that has priority in a narrow row: it gets up to 70 % of the width, and the text on the other side is
 * truncated.
 */
const prioritizedText = {flexShrink: 0, maxWidth: '70%'} as const

const PressableRow = ({label, value, onPress, activeOpacity, disabled, testID}: Props) => (
  <SingleLinePressableWrap {...{onPress, activeOpacity, disabled, testID}}>
    <Label text={label} style={prioritizedText} />
    <Value text={value} selectable={false} />
  </SingleLinePressableWrap>
)

/** In a narrow row, the label has priority over the value, unless the label is a link. */
const RowWithPressableTexts = ({label, value, onLabelPress, onValuePress, testID}: Props) => (
  <SingleLineWrap testID={testID}>
    {onLabelPress ? (
      <PressableText onPress={onLabelPress}>
        <LinkText text={label} numberOfLines={1} />
      </PressableText>
    ) : (
      <Label text={label} style={prioritizedText} />
    )}
    {!!value &&
      (onValuePress ? (
        <PressableText onPress={onValuePress}>
          <Value text={value} selectable={false} />
        </PressableText>
      ) : (
        <Value text={value} style={onLabelPress && prioritizedText} />
      ))}
  </SingleLineWrap>
)

const PressableText = (props: TouchableProps) => <Touchable hitSlop={12} {...props} style={{flexShrink: 1}} />
