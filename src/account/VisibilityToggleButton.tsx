import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {VisibilityIcon, VisibilityOffIcon} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'

interface Props {
  /** Whether the password is visible. */
  enabled: boolean
  onPress: () => void
}

export function VisibilityToggleButton({enabled, onPress}: Props) {
  const styles = useStyles()
  const Icon = enabled ? VisibilityOffIcon : VisibilityIcon
  return (
    <Touchable
      testID="Login-VisibilityToggle"
      role="switch"
      aria-checked={enabled}
      aria-label={t('login.content.showPassword')}
      activeOpacity={1}
      onPress={onPress}
      style={[styles.button, enabled ? styles.shown : styles.masked]}
    >
      <Icon />
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  // The radius matches the inner corners of the input's border.
  button: {width: 56, alignItems: 'center', justifyContent: 'center', borderTopRightRadius: 3, borderBottomRightRadius: 3},
  masked: {backgroundColor: tokens.ColorTextbuttonBackgroundcolor},
  shown: {backgroundColor: tokens.ColorButtonSecondaryBackgroundcolor},
}))
