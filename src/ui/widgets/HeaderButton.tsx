import {memo, type ReactNode} from 'react'
import {type TextStyle, View} from 'react-native'

import {MAX_HEADER_TEXT_SCALE} from '#/core/constants'
import {isDeviceLargeScreen, isTablet} from '#/core/device/device-info'
import {t} from '#/i18n/translate'
import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'
import {BackButtonIcon} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

type Props = Omit<TouchableProps, 'children'> & {
  label?: string
  /** Overrides individual text styles of the theme. */
  labelStyle?: Pick<TextStyle, 'color' | 'textTransform' | 'fontSize' | 'lineHeight'>
  showLabelOnlyOnLargeScreens?: boolean
  back?: boolean
  prefix?: ReactNode
  icon?: ReactNode
  disabled?: boolean
  maxWidth?: number
}

export const HeaderButton = memo(function HeaderButton({
  label,
  labelStyle,
  showLabelOnlyOnLargeScreens,
  back: isBackButton,
  prefix,
  icon,
  disabled = false,
  maxWidth,
  testID,
  style,
  ...props
}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const opacity = disabled ? tokens.OpacityDisabled : tokens.OpacityVisible
  const accessibleName = props['aria-label'] || label || (isBackButton ? t('settings.nav.buttons.back.label') : undefined)
  const isLabelShown = !showLabelOnlyOnLargeScreens || isDeviceLargeScreen()
  return (
    <Touchable
      {...props}
      aria-label={isLabelShown && label ? addVisibleText(label, accessibleName) : accessibleName}
      disabled={disabled}
      testID={isBackButton ? 'HeaderButton-Back' : testID}
      style={[styles.button, {opacity}, style]}
    >
      <View style={[styles.row, {maxWidth}]}>
        {prefix && <View style={styles.ignoresTouches}>{prefix}</View>}
        {isBackButton && <BackButtonIcon disabled={disabled} style={styles.ignoresTouches} />}
        {isLabelShown && (
          // By design, the label of a disabled button is dimmed twice.
          <DefaultText
            text={label}
            numberOfLines={1}
            maxFontSizeMultiplier={MAX_HEADER_TEXT_SCALE}
            style={[styles.label, {opacity}, removeEmptyValues(labelStyle)]}
          />
        )}
        {icon && <View style={styles.ignoresTouches}>{icon}</View>}
      </View>
    </Touchable>
  )
})

/** Ensures that the screen reader label contains the visible text: users of voice control say what they see. */
const addVisibleText = (visibleText: string, name = visibleText) =>
  name.toLowerCase().includes(visibleText.toLowerCase()) ? name : `${visibleText}: ${name}`

/** Removes empty values, which would override the theme's values. */
const removeEmptyValues = (style: Props['labelStyle'] = {}) =>
  Object.fromEntries(Object.entries(style).filter(([, value]) => value))

const useStyles = makeStyles(({tokens, margins, fonts}, componentSettings) => ({
  button: {
    ...innerFocusRing,
    minHeight: 44,
    justifyContent: 'center',
    paddingVertical: margins.s,
    paddingHorizontal: isTablet() ? margins.m : margins.s,
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: margins.xs},
  ignoresTouches: {pointerEvents: 'none'},
  label: {
    flexShrink: 1,
    marginTop: componentSettings.margins.compensateNavigationFont,
    color: tokens.ColorButtonHeaderLabel,
    fontFamily: fonts.headerTitle,
    textTransform: tokens.TextHeaderRegionSelectionTextTransform,
    fontSize: tokens.SizeHeaderButtonTextFontSize,
    lineHeight: tokens.SizeHeaderButtonTextLineHeight,
  },
}))
