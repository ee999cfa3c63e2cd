import {createElement} from 'react'
import {useWindowDimensions, View} from 'react-native'

import {isIos} from '#/core/device/device-info'
import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable} from '#/ui/buttons/Touchable'
import {navigationItemIconGenerator} from '#/ui/icons/navigation-icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

interface Props {
  testID: string
  /** Name of the route whose icon is displayed. */
  icon: string
  title: string
  isActive: boolean
  onPress: () => void
}

const NARROW_WINDOW_WIDTH = 320

export function MenuBarItem({testID, icon, title, isActive, onPress}: Props) {
  const {fontSizes} = useTheme()
  const styles = useStyles()
  const {width} = useWindowDimensions()
  const fontSize = width <= NARROW_WINDOW_WIDTH ? fontSizes.xxxs : fontSizes.xxs
  // The icon components are cached, so that React doesn't remount the icon on each render.
  const iconElement = createElement(navigationItemIconGenerator({navigationItem: icon, active: isActive}))
  return (
    <Touchable testID={testID} role="tab" aria-selected={isActive} aria-label={title} onPress={onPress} style={styles.item}>
      <View style={styles.icon}>{iconElement}</View>
      <DefaultText
        type="bottomMenuBar"
        allowFontScaling={false}
        numberOfLines={1}
        style={[styles.title, isActive && styles.activeTitle, {fontSize}]}
        text={title}
      />
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens, margins, lineHeights}) => ({
  item: {
    ...innerFocusRing,
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: tokens.SizeBottomMenuBarPaddingTop,
    paddingBottom: isIos() ? 4 : 6.5,
    marginHorizontal: margins.xxxs,
  },
  icon: {maxHeight: 20, overflow: 'hidden'},
  title: {
    textAlign: 'center',
    lineHeight: lineHeights.xxs,
    paddingTop: tokens.SizeBottomMenuBarTextPaddingTop,
    // Lets a long title extend beyond its tab instead of being cut off.
    marginHorizontal: -100,
    color: tokens.ColorModuleiconTextInactive,
    fontWeight: tokens.TextItemTextDefaultFontWeight,
  },
  activeTitle: {color: tokens.ColorModuleiconTextActive, fontWeight: tokens.TextItemTextActiveFontWeight},
}))
