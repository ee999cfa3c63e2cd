import {StyleSheet} from 'react-native'

import {useTheme} from './theme-context'
import type {Theme} from './types'

/** Creates a hook that returns the styles for the current theme. They are computed once per theme. */
export const makeStyles = <Styles extends StyleSheet.NamedStyles<Styles>>(
  create: (theme: Theme) => Styles & StyleSheet.NamedStyles<Styles>,
) => {
  const made = new WeakMap<Theme, Styles>()
  return () => {
    const theme = useTheme()
    const known = made.get(theme)
    if (known) return known
    const styles = StyleSheet.create<Styles>(create(theme))
    made.set(theme, styles)
    return styles
  }
}
