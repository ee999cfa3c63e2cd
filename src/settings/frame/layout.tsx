import type {ReactNode} from 'react'
import {useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {EOrientation} from '#/core/device/screen-orientation'
import {useIsInTabNavigator} from '#/ui/navigation/tab-navigator-context'
import {makeStyles} from '#/ui/theme/make-styles'
import {useOrientation} from '#/ui/use-orientation'

/** The container of all settings screens. Adds the bottom inset, unless the tab bar already covers it. */
export function SettingsScreenWrap({children}: {children: ReactNode}) {
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  return <View style={[styles.wrap, {paddingBottom: useIsInTabNavigator() ? 0 : bottom}]}>{children}</View>
}

/** The width of the longest menu entry in all languages, including its padding. */
const LONGEST_WORD = 220
/** The minimum width at which two options with images fit side by side. */
const SMALLEST_PANE = 280

/** The layout on tablets: menu and pane are side by side, or one above the other in a narrow window (split screen). */
export function MenuAndPane({menu, pane}: {menu: ReactNode; pane: ReactNode}) {
  const styles = useStyles()
  const isLandscape = useOrientation() === EOrientation.LANDSCAPE
  const {width, fontScale} = useWindowDimensions()
  const minWidth = LONGEST_WORD * fontScale
  const room = width - minWidth
  const isNarrow = room < SMALLEST_PANE
  const isWide = isLandscape && room >= 2 * SMALLEST_PANE
  return (
    <View style={[styles.columns, isNarrow && styles.narrow]}>
      <View style={[styles.menu, isNarrow ? styles.menuAbove : {minWidth}]}>{menu}</View>
      <View style={[styles.pane, isWide && styles.widePane]}>{pane}</View>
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
