import {ScrollView, View} from 'react-native'

import {alertQueue, type WaitingAlert} from '#/platform/alert-queue'
import type {AlertButton} from '#/platform/alert.types'
import {Touchable} from '#/ui/buttons/Touchable'
import {BaseModal} from '#/ui/modals/BaseModal'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

/** Escape and the back button press the cancel button, or the only button if there is just one. */
const findCancelButton = ({buttons}: WaitingAlert) =>
  buttons.find(({style}) => style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined)

export function AlertDialog({alert}: {alert: WaitingAlert}) {
  const styles = useStyles()
  const {title, message, buttons} = alert
  const isRow = buttons.length === 2
  const dismiss = () => alertQueue.dismiss(alert)
  const handleBack = () => {
    const button = findCancelButton(alert)
    if (button) alertQueue.press(alert, button)
    else dismiss()
  }

  return (
    <BaseModal
      visible
      aria-label={[title, message].filter(Boolean).join('. ')}
      backdropOpacity={0.4}
      onBackdropPress={dismiss}
      onBackButtonPress={handleBack}
      style={styles.screen}
    >
      <View style={styles.window}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.texts}>
          <DefaultText role="heading" text={title} style={styles.title} />
          <DefaultText text={message} style={styles.message} />
        </ScrollView>
        <View style={isRow && styles.row}>
          {buttons.map((button, index) => (
            <DialogButton
              key={index}
              button={button}
              hasDivider={isRow && index > 0}
              isInRow={isRow}
              onPress={() => alertQueue.press(alert, button)}
            />
          ))}
        </View>
      </View>
    </BaseModal>
  )
}

type ButtonProps = {button: AlertButton; isInRow: boolean; hasDivider: boolean; onPress: () => void}

function DialogButton({button: {text, style = 'default'}, isInRow, hasDivider, onPress}: ButtonProps) {
  const styles = useStyles()
  return (
    <Touchable onPress={onPress} style={[styles.button, isInRow && styles.equalWidth, hasDivider && styles.divider]}>
      <DefaultText text={text} style={[styles.label, styles[style]]} />
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}, componentSettings) => ({
  screen: {alignItems: 'center', justifyContent: 'center', padding: margins.m},
  window: {
    width: '100%',
    maxWidth: 320,
    maxHeight: '100%',
    borderRadius: 15,
    overflow: 'hidden',
    backgroundColor: tokens.ColorBackgroundLayer1,
    boxShadow: componentSettings.shadows.large.boxShadow,
  },
  /**
   * If the window is too short for the dialog, the area with the texts shrinks and can be scrolled, so that the buttons stay
   * visible.
   */
  scroll: {flexGrow: 0},
  texts: {padding: margins.l, gap: margins.xs},
  title: {textAlign: 'center', fontWeight: 'bold', lineHeight: lineHeights.l},
  message: {textAlign: 'center', fontSize: fontSizes.s, lineHeight: lineHeights.m, color: tokens.ColorTextSubdued},
  row: {flexDirection: 'row'},
  button: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: margins.m,
    paddingVertical: margins.s,
    // Keeps the focus ring inside the rounded corners of the dialog.
    outlineOffset: -6,
    borderTopWidth: 1,
    borderColor: tokens.ColorBorderSeparator,
  },
  equalWidth: {flex: 1},
  divider: {borderLeftWidth: 1},
  label: {textAlign: 'center', fontWeight: 500},
  default: {fontWeight: 'bold', color: tokens.ColorTextPrimary},
  cancel: {color: tokens.ColorTextSubdued},
  destructive: {color: tokens.ColorIconFillInvalid},
}))
