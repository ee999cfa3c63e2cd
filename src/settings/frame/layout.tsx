import type {ReactNode} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {EOrientation} from '#/core/device/screen-orientation'
import {useIsInTabNavigator} from '#/ui/navigation/tab-navigator-context'
import {makeStyles} from '#/ui/theme/make-styles'
import {useOrientation} from '#/ui/use-orientation'

/** What every screen of the settings stands in. Above the bottom bar it needs no room at its lower edge. */
export function SettingsScreenWrap({children}: {children: ReactNode}) {
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  return <View style={[styles.wrap, {paddingBottom: useIsInTabNavigator() ? 0 : bottom}]}>{children}</View>
}

/** Left column on tablets. */
export const MenuColumn = ({children}: {children: ReactNode}) => <View style={useStyles().menu}>{children}</View>

/** Right column on tablets. */
export function PaneColumn({children}: {children: ReactNode}) {
  const styles = useStyles()
  const isLandscape = useOrientation() === EOrientation.LANDSCAPE
  return <View style={[styles.pane, isLandscape && styles.landscapePane]}>{children}</View>
}

/** Of the entries in all languages, with the room beside it. */
const LONGEST_WORD = 220

const useStyles = makeStyles(({tokens, margins}) => ({
  wrap: {flex: 1, flexDirection: 'row', backgroundColor: tokens.ColorBackgroundDefault},
  menu: {flex: tokens.SizeSettingsMenuFlex, minWidth: LONGEST_WORD, borderRightWidth: 1, borderRightColor: tokens.ColorListSeparator},
  pane: {flex: 2, paddingHorizontal: margins.m},
  landscapePane: {paddingHorizontal: 6 * margins.m},
}))
