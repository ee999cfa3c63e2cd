import {useId, useImperativeHandle, useRef, useState, type ReactNode, type Ref} from 'react'
import {TextInput, View, type TextInputProps} from 'react-native'

import {Announcement} from '#/ui/text/Announcement'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {FloatingLabel} from './FloatingLabel'

export type StyledInputRef = {value: () => string; focus: () => void; blur: () => void; isFocused: () => boolean}

type Props = Omit<TextInputProps, 'placeholder' | 'style'> & {
  label: string
  /** Displayed below the field, whose outline gets the error colour. */
  error?: string
  /** Displayed inside the outline, at its right end. */
  rightAccessory?: ReactNode
  ref?: Ref<StyledInputRef>
}

/** An outlined text field. Its label moves onto the outline while the field has the focus or a text. */
export function StyledInput({label, error, rightAccessory, ref, value, defaultValue = '', ...props}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const input = useRef<TextInput>(null)
  const errorId = useId()
  const [typedText, setTypedText] = useState(defaultValue)
  const [isFocused, setFocused] = useState(false)
  const text = value ?? typedText

  useImperativeHandle(ref, () => ({
    value: () => text,
    focus: () => input.current?.focus(),
    blur: () => input.current?.blur(),
    isFocused: () => input.current?.isFocused() ?? false,
  }))

  const validColor = isFocused ? tokens.ColorBorderSecondary : tokens.ColorTextSubdued
  const color = error ? tokens.ColorTextInvalid : validColor
  return (
    <View style={styles.container}>
      <View style={[styles.outline, {borderColor: color}, isFocused && styles.focused]}>
        <TextInput
          {...props}
          ref={input}
          value={text}
          aria-label={label}
          accessibilityHint={error}
          {...(error && {'aria-invalid': true, 'aria-describedby': errorId})}
          style={[styles.input, isFocused && styles.focusedInput]}
          onChangeText={newText => {
            setTypedText(newText)
            props.onChangeText?.(newText)
          }}
          onFocus={event => {
            setFocused(true)
            props.onFocus?.(event)
          }}
          onBlur={event => {
            setFocused(false)
            props.onBlur?.(event)
          }}
        />
        {rightAccessory}
        <FloatingLabel text={label} color={color} isRaised={isFocused || text !== ''} />
      </View>
      <Announcement role="alert" id={errorId} text={error}>
        <DefaultText text={error} style={styles.error} />
      </Announcement>
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, fonts, fontSizes, lineHeights}) => ({
  // Reserves space for one line of error text, so that nothing moves when an error appears.
  container: {minHeight: 76, width: '100%', paddingTop: margins.xs, paddingBottom: margins.xxs},
  outline: {height: 48, flexDirection: 'row', alignItems: 'stretch', borderWidth: 1, borderRadius: 4},
  focused: {borderWidth: 2},
  input: {
    flex: 1,
    minWidth: 0,
    paddingVertical: 0,
    paddingHorizontal: margins.m,
    color: tokens.ColorTextDefault,
    fontFamily: fonts.main,
    fontSize: fontSizes.m,
    // The outline has its own focus style, so the browser's focus ring is removed.
    outlineWidth: 0,
    boxShadow: 'none',
  },
  // Compensates for the thicker outline, so that the text doesn't move.
  focusedInput: {paddingHorizontal: margins.m - 1},
  error: {marginTop: margins.xxxs, color: tokens.ColorTextInvalid, fontSize: fontSizes.xs, lineHeight: lineHeights.xs},
}))
