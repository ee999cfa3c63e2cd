import {Switch} from '#/ui/widgets/Switch'

import {Label, SmallMultiLineText} from './settings-texts'
import {MultiLineVerticalWrap, ToggleItemWrap} from './settings-wraps'

type Props = {
  label: string
  description?: string
  value: boolean
  onValueChange: (value: boolean) => void
  disabled?: boolean
}

/** A settings row with a switch. */
export function ToggleItem({label, description, value, onValueChange, disabled}: Props) {
  return (
    // The row enlarges the touch area of the switch. Keyboards and screen readers use the switch itself. Without
    // `importantForAccessibility`, TalkBack would read the texts twice.
    <ToggleItemWrap
      role={undefined}
      accessible={false}
      importantForAccessibility="no"
      tabIndex={-1}
      disabled={disabled}
      activeOpacity={1}
      onPress={() => onValueChange(!value)}
    >
      <MultiLineVerticalWrap>
        <Label text={label} disabled={disabled} />
        <SmallMultiLineText text={description} disabled={disabled} />
      </MultiLineVerticalWrap>
      <Switch aria-label={label} value={value} onValueChange={onValueChange} disabled={disabled} />
    </ToggleItemWrap>
  )
}
