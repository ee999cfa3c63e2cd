import {Picker} from '@react-native-picker/picker'

import {makeStyles} from '#/ui/theme/make-styles'
import lightTheme from '#/ui/theme/theme'

type Props<Value> = {
  values: readonly Value[]
  selectedValue?: Value
  onValueChange?: (value: Value) => void
  width?: number
  accessibilityLabel?: string
}

/** The system picker for numbers or texts. */
export function ValuePicker<Value extends number | string>({values, onValueChange, width, ...props}: Props<Value>) {
  const styles = useStyles()
  // Uses the index, because browsers return every value as a string.
  const handleValueChange = (_: unknown, index: number) => {
    const value = values[index]
    if (value !== undefined) onValueChange?.(value)
  }
  return (
    <Picker
      {...props}
      onValueChange={handleValueChange}
      // By design, the icon has the same colour in dark mode.
      dropdownIconColor={lightTheme.tokens.ColorListItemPickerDropdownIconBackgroundColor}
      style={[styles.picker, !!width && {width}]}
      itemStyle={styles.entry}
    >
      {values.map(value => (
        <Picker.Item key={value} label={String(value)} value={value} color={styles.entry.color} />
      ))}
    </Picker>
  )
}

const useStyles = makeStyles(({tokens, fonts, fontSizes}) => ({
  picker: {
    minWidth: 100,
    height: '100%',
    minHeight: 44,
    borderWidth: 0,
    textAlign: 'right',
    fontFamily: fonts.main,
    fontSize: fontSizes.s,
    color: tokens.ColorListItemPickerText,
    backgroundColor: tokens.ColorListitemDefaultBackgroundcolor,
  },
  entry: {height: 44, color: tokens.ColorListItemPickerText},
}))
