/*
 * Supplies the rows from which the developer sections are built: a value that can be copied, a
 * switch and a text field. The switch shows the value its caller passes, so the caller has to
 * update that value after a change. The text field instead keeps its own text and reports each
 * edit to the caller.
 */
import {type ComponentProps, memo, useState} from 'react'
import {TextInput} from 'react-native'

import {t} from '#/i18n/translate'
import {copyText} from '#/platform/clipboard'
import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable} from '#/ui/buttons/Touchable'
import {ListItemMultiLineText} from '#/ui/list/list-texts'
import {ListItem} from '#/ui/list/ListItem'
import {ROW_HEIGHT, type RowPosition} from '#/ui/list/row-position'
import {usePopup} from '#/ui/popup/popup-context'
import {makeStyles} from '#/ui/theme/make-styles'
import {Switch} from '#/ui/widgets/Switch'

const POPUP_MILLIS = 2000

/**
 * A missing `value` is treated as an empty string, which also disables the press, so an empty
 * value is never copied.
 */
interface InfoProps {
  label: string
  value?: string
}

/** A label with a value. A press copies the value. */
export const DevSettingsInfo = memo(function DevSettingsInfo({label, value = ''}: InfoProps & RowPosition) {
  const styles = useStyles()
  const {showPopup} = usePopup()
  // The popup waits for the copy to finish, so it does not appear if copying fails.
  const copy = async () => {
    await copyText(value)
    showPopup(t('copiedToClipboard'), /* description */ undefined, /* tiny */ true, POPUP_MILLIS)
  }
  return (
    <Touchable disabled={!value} onPress={() => void copy()} style={styles.info}>
      <ListItemMultiLineText text={label} numberOfLines={3} style={styles.label} />
      <ListItemMultiLineText text={value} numberOfLines={3} style={styles.value} />
    </Touchable>
  )
})

interface SwitchProps extends RowPosition {
  label: string
  value: boolean
  /** If undefined, the switch is read-only. */
  onChange?: (value: boolean) => void
  testID?: string
}

/**
 * The label is passed twice: the list item displays it, and the switch needs it as its accessible
 * name. The remaining props, such as the row position and `testID`, go to the list item.
 */
export const SwitchRow = ({label, value, onChange, ...props}: SwitchProps) => (
  <ListItem
    {...props}
    label={label}
    rightComponent={() => (
      <Switch aria-label={label} value={value} disabled={!onChange} onValueChange={isOn => onChange?.(isOn)} />
    )}
  />
)

/**
 * `keyboardType` chooses the on-screen keyboard but does not restrict the text, because pasted
 * text can contain other characters. `onChange` therefore receives a plain string that the caller
 * has to parse.
 */
type FieldProps = RowPosition &
  Pick<ComponentProps<typeof TextInput>, 'keyboardType' | 'placeholder'> & {
    label: string
    initialValue: string
    onChange: (text: string) => void
  }

/** A text field with its own state. `initialValue` is only used on the first render. */
export function FieldRow({label, initialValue, onChange, keyboardType, placeholder, ...props}: FieldProps) {
  const styles = useStyles()
  const [text, setText] = useState(initialValue)
  // Runs on each edit, not when editing ends. The text is stored here first, so the field keeps
  // showing what was typed even if the caller ignores or converts it.
  const handleChangeText = (newText: string) => {
    setText(newText)
    onChange(newText)
  }
  return (
    <ListItem
      {...props}
      label={label}
      rightComponent={() => (
        <TextInput
          aria-label={label}
          value={text}
          onChangeText={handleChangeText}
          keyboardType={keyboardType}
          placeholder={placeholder}
          autoCapitalize="none"
          autoCorrect={false}
          style={styles.field}
        />
      )}
    />
  )
}

/**
 * In an information row, the label keeps its size up to 60% of the width, and the value shrinks to
 * fit beside it. A long token therefore wraps or is cut off after three lines without squeezing
 * the label.
 */
const useStyles = makeStyles(({tokens, margins, fonts, fontSizes}) => ({
  info: {
    ...innerFocusRing,
    minHeight: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: margins.m,
    paddingHorizontal: margins.m,
    backgroundColor: tokens.ColorListitemDefaultBackgroundcolor,
  },
  label: {flexShrink: 0, maxWidth: '60%'},
  value: {flexShrink: 1, textAlign: 'right'},
  field: {
    minWidth: 200,
    height: 44,
    textAlign: 'right',
    fontFamily: fonts.main,
    fontSize: fontSizes.s,
    color: tokens.ColorTextDefault,
  },
}))
