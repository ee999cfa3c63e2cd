import {StyleSheet} from 'react-native'

import {type ComponentSettings, getComponentSettings} from './component-settings'
import {useTheme} from './theme-context'
import type {Theme} from './types'

/** Creates a hook that returns the styles for the current theme. They are computed once per theme. */
export const makeStyles = <Styles extends StyleSheet.NamedStyles<Styles>>(
  createStyles: (theme: Theme, componentSettings: ComponentSettings) => Styles & StyleSheet.NamedStyles<Styles>,
) => {
  const stylesByTheme = new WeakMap<Theme, Styles>()
  return () => {
    const theme = useTheme()
    const cachedStyles = stylesByTheme.get(theme)
    if (cachedStyles) return cachedStyles
    const styles = StyleSheet.create<Styles>(createStyles(theme, getComponentSettings(theme)))
    stylesByTheme.set(theme, styles)
    return styles
  }
}
