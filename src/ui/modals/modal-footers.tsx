import {View} from 'react-native'

import {isDeviceLargeScreen, isIos, isTablet} from '#/core/device/device-info'
import {Button} from '#/ui/buttons/Button'
import {ContinueButton, ContinueButtonText} from '#/ui/buttons/ContinueButton'
import {TextButton} from '#/ui/buttons/TextButton'
import {Footer} from '#/ui/layout/Footer'
import {makeStyles} from '#/ui/theme/make-styles'

type FooterButtons = {
  primaryButtonText?: string
  secondaryButtonText?: string
  primaryDisabled?: boolean
  onPrimaryButtonClick?: () => void
  onSecondaryButtonClick?: () => void
}

type VerticalProps = FooterButtons & {
  primaryButtonFontFamily?: string
  borderBottomRadius?: number
  disablePaddingBottom?: boolean
}

/** A button is shown only if it has both a text and a handler. */
const getButtonTexts = (buttons: FooterButtons) => ({
  primary: buttons.onPrimaryButtonClick && buttons.primaryButtonText,
  secondary: buttons.onSecondaryButtonClick && buttons.secondaryButtonText,
})

/** The primary button above the secondary one. */
export function ModalVerticalButtonsFooter({
  primaryButtonFontFamily,
  borderBottomRadius,
  disablePaddingBottom,
  ...buttons
}: VerticalProps) {
  const styles = useStyles()
  const {primary: primaryText, secondary: secondaryText} = getButtonTexts(buttons)
  if (!primaryText && !secondaryText) return null
  return (
    <Footer useElevation={false} borderBottomRadius={borderBottomRadius} disablePaddingBottom={disablePaddingBottom}>
      <View style={styles.column}>
        {primaryText && (
          <Button
            onPress={buttons.onPrimaryButtonClick}
            disabled={buttons.primaryDisabled}
            fontFamily={primaryButtonFontFamily}
            style={styles.primary}
          >
            {primaryText}
          </Button>
        )}
        {secondaryText && (
          <TextButton onClick={buttons.onSecondaryButtonClick} style={styles.below}>
            {secondaryText}
          </TextButton>
        )}
      </View>
    </Footer>
  )
}

/** The secondary button and the primary one side by side. */
export function ModalHorizontalBorderedButtonsFooter(buttons: FooterButtons) {
  const styles = useStyles()
  const {primary: primaryText, secondary: secondaryText} = getButtonTexts(buttons)
  if (!primaryText && !secondaryText) return null
  return (
    <Footer disablePaddingBottom={isTablet()}>
      <View style={styles.row}>
        {secondaryText && (
          <TextButton onClick={buttons.onSecondaryButtonClick} style={styles.beside}>
            {secondaryText}
          </TextButton>
        )}
        {primaryText && (
          <View style={secondaryText ? styles.partialWidth : styles.fullWidth}>
            <ContinueButton onPress={buttons.onPrimaryButtonClick} disabled={buttons.primaryDisabled}>
              <ContinueButtonText>{primaryText}</ContinueButtonText>
            </ContinueButton>
          </View>
        )}
      </View>
    </Footer>
  )
}

const useStyles = makeStyles(({margins}, componentSettings) => ({
  column: {marginBottom: margins.s, alignItems: 'center', justifyContent: 'center'},
  primary: {maxWidth: componentSettings.components.button.maxWidth},
  below: {marginTop: margins.m},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  beside: {
    marginRight: margins.l,
    marginLeft: isTablet() ? margins.l : 0,
    ...(isIos() && {marginTop: 2, marginBottom: -2}),
  },
  fullWidth: {width: '100%'},
  partialWidth: {minWidth: isDeviceLargeScreen() ? 200 : '45%'},
}))
