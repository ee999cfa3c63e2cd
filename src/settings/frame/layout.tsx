import type {ReactNode} from 'react'
import {useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {EOrientation} from '#/core/device/screen-orientation'
import {useIsInTabNavigator} from '#/ui/navigation/tab-navigator-context'
import {makeStyles} from '#/ui/theme/make-styles'
import {useOrientation} from '#/ui/use-orientation'

/** The container of all settings screens. Adds the bottom safe-area inset, unless a tab bar already includes it. */
export function SettingsScreenWrap({children}: {children: ReactNode}) {
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  const paddingBottom = useIsInTabNavigator() ? 0 : bottom
  return <View style={[styles.wrap, {paddingBottom}]}>{children}</View>
}

/** Minimum width of the menu. The longest entry in any language fits into it. */
const MIN_MENU_WIDTH = 220
/** Minimum width of a settings page. Two options with images fit into it side by side. */
const MIN_PANE_WIDTH = 280

/**
 * The layout of the settings on tablets: the selected page is beside the menu or, in a narrow window (split screen), below it.
 */
export function MenuAndPane({menu, pane}: {menu: ReactNode; pane: ReactNode}) {
  const styles = useStyles()
  const isLandscape = useOrientation() === EOrientation.LANDSCAPE
  const {width, fontScale} = useWindowDimensions()
  const minMenuWidth = MIN_MENU_WIDTH * fontScale
  const maxPaneWidth = width - minMenuWidth
  const isNarrow = maxPaneWidth < MIN_PANE_WIDTH
  const hasWideMargins = isLandscape && maxPaneWidth >= 2 * MIN_PANE_WIDTH
  return (
    <View style={[styles.columns, isNarrow && styles.narrow]}>
      <View style={[styles.menu, isNarrow ? styles.menuAbove : {minWidth: minMenuWidth}]}>{menu}</View>
      <View style={[styles.pane, hasWideMargins && styles.widePane]}>{pane}</View>
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  wrap: {flex: 1, flexDirection: 'row', backgroundColor: tokens.ColorBackgroundDefault},
  columns: {flex: 1, flexDirection: 'row'},
  narrow: {flexDirection: 'column'},
  menu: {flex: tokens.SizeSettingsMenuFlex, borderRightWidth: 1, borderColor: tokens.ColorListSeparator},
  menuAbove: {flex: 1, borderRightWidth: 0, borderBottomWidth: 1},
  pane: {flex: 2, paddingHorizontal: margins.m},
  widePane: {paddingHorizontal: 6 * margins.m},
}))
