import {Touchable} from '#/ui/buttons/Touchable'
import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

interface Props {
  label: string
  /** Above or below the "continue" button. */
  position: 'top' | 'bottom'
  onPress: () => void
}

export function SkipButton({label, position, onPress}: Props) {
  const {margins} = useTheme()
  const styles = useStyles()
  return (
    <Touchable onPress={onPress} hitSlop={12} style={position === 'top' ? {marginBottom: margins.m} : {marginTop: margins.m}}>
      <StyledText type="onboardingSkipButton" style={styles.label}>
        {label}
      </StyledText>
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  label: {
    color: tokens.ColorOnboardingFooterSkipText,
    fontSize: tokens.SizeOnboardingFooterSkipFont,
    letterSpacing: tokens.SizeOnboardingFooterSkipLetterSpacing,
    borderBottomWidth: tokens.SizeOnboardingFooterSkipBorderWidth,
    borderBottomColor: tokens.ColorOnboardingFooterSkipText,
  },
}))
