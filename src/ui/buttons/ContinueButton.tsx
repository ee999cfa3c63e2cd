import type {TextProps} from 'react-native'

import {StyledText} from '#/ui/text/StyledText'
import {highContrastBorder} from '#/ui/theme/high-contrast-border'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {Touchable, type TouchableProps} from './Touchable'

/** The main button of the onboarding and of modals with two buttons side by side. */
export function ContinueButton({disabled, style, ...props}: TouchableProps) {
  const tokens = useTokens()
  const styles = useStyles()
  const opacity = disabled ? tokens.OpacityDisabled : tokens.OpacityVisible
  return <Touchable {...props} disabled={disabled} style={[styles.button, {opacity}, style]} />
}

export function ContinueButtonText({style, ...props}: TextProps) {
  const styles = useStyles()
  return <StyledText {...props} type="onboardingContinueButton" style={[styles.label, style]} />
}

const useStyles = makeStyles(({tokens, fontSizes, lineHeights}, componentSettings) => ({
  button: {
    ...highContrastBorder,
    width: '100%',
    maxWidth: componentSettings.components.button.maxWidth,
    minHeight: 44,
    alignSelf: 'center',
    justifyContent: 'center',
    paddingHorizontal: tokens.SizeOnboardingFooterContinuePaddingHorizontal - highContrastBorder.borderWidth,
    paddingVertical: tokens.SizeOnboardingFooterContinuePaddingVertical - highContrastBorder.borderWidth,
    borderRadius: componentSettings.components.button.borderRadius,
    backgroundColor: tokens.ColorOnboardingContinueButtonBackgroundcolor,
  },
  label: {
    textAlign: 'center',
    color: tokens.ColorOnboardingContinueButtonText,
    fontSize: fontSizes.m,
    lineHeight: lineHeights.m,
    fontWeight: componentSettings.components.button.title.fontWeight,
    letterSpacing: tokens.SizeButtonSecondaryLetterSpacing,
  },
}))
