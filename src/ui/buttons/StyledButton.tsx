import type {StyleProp, TextProps, ViewStyle} from 'react-native'

import {StyledText} from '#/ui/text/StyledText'
import {highContrastBorder} from '#/ui/theme/high-contrast-border'
import {makeStyles} from '#/ui/theme/make-styles'
import type {FontWeight} from '#/ui/theme/style-types'
import {useComponentSettings, useTheme} from '#/ui/theme/theme-context'

import {Touchable, type TouchableProps} from './Touchable'

export type StyledButtonProps = Omit<TouchableProps, 'disabled'> & {
  disabled?: boolean
  backgroundColor?: string
  paddingHorizontal?: number
  paddingVertical?: number
  style?: StyleProp<ViewStyle>
}

export type ButtonLabelProps = {
  color?: string
  fontSize?: number
  fontWeight?: FontWeight
  fontFamily?: string
  letterSpacing?: number
}

const PADDING = 14

export function StyledButton({
  disabled = false,
  backgroundColor,
  paddingHorizontal,
  paddingVertical,
  style,
  ...props
}: StyledButtonProps) {
  const {tokens} = useTheme()
  const styles = useStyles()
  const buttonStyle = {
    // The border is only visible in browsers that replace all colours (high contrast), so it counts as part of the padding.
    paddingHorizontal: (paddingHorizontal || PADDING) - highContrastBorder.borderWidth,
    paddingVertical: (paddingVertical || PADDING) - highContrastBorder.borderWidth,
    backgroundColor: backgroundColor || tokens.ColorButtonSecondaryBackgroundcolor,
    opacity: disabled ? tokens.OpacityDisabled : tokens.OpacityVisible,
  }
  return <Touchable {...props} disabled={disabled} aria-disabled={disabled} style={[styles.button, buttonStyle, style]} />
}

export function StyledButtonText({
  color,
  fontSize,
  fontWeight,
  fontFamily,
  letterSpacing,
  style,
  ...props
}: TextProps & ButtonLabelProps) {
  const {tokens, fontSizes, fonts} = useTheme()
  const componentSettings = useComponentSettings()
  const styles = useStyles()
  const labelStyle = {
    color: color || tokens.ColorButtonSecondaryText,
    fontSize: fontSize || fontSizes.m,
    fontWeight: fontWeight || componentSettings.components.button.title.fontWeight,
    fontFamily: fontFamily || fonts.main,
    letterSpacing: letterSpacing || tokens.SizeButtonSecondaryLetterSpacing,
  }
  return <StyledText {...props} style={[styles.label, labelStyle, style]} />
}

const useStyles = makeStyles(({lineHeights}, componentSettings) => ({
  button: {
    ...highContrastBorder,
    width: '100%',
    minHeight: 44,
    justifyContent: 'center',
    borderRadius: componentSettings.components.button.borderRadius,
  },
  label: {textAlign: 'center', lineHeight: lineHeights.m},
}))
