import './load-fonts'
import './page-style'

import type {ReactNode} from 'react'

import {useIsPreferenceLoaded, useMode, usePreference} from './preference-hooks'
import {createThemeFromPreference} from './provider-theme'
import {ThemeContext} from './theme-context'
import {useSystemAppearance} from './use-system-appearance'

interface Props {
  children: ReactNode
}

/** Provides the theme that the user chose, once their stored choice has been read. */
export const OrbelThemeProvider = (props: Props) => useIsPreferenceLoaded() && <ChosenTheme {...props} />

/**
 * If the user chose the device's colour scheme, `useSystemAppearance` stores the current one. This component must not render
 * before the stored choice has been read, which would be overwritten.
 */
function ChosenTheme({children}: Props) {
  const preference = usePreference()
  const mode = useMode()
  const theme = createThemeFromPreference(preference, mode)
  useSystemAppearance(preference, mode, theme.tokens.ColorStatusBarAndroidBackgroundcolor)
  return <ThemeContext value={theme}>{children}</ThemeContext>
}
