import './load-fonts'
import './page-style'

import type {ReactNode} from 'react'

import {useIsPreferenceLoaded, useMode, usePreference} from './preference-hooks'
import {createThemeFromPreference} from './provider-theme'
import {ThemeContext} from './theme-context'
import {useSystemAppearance} from './use-system-appearance'

/** Gives everything below it the theme that the reader chose. */
export function OrbelThemeProvider({children}: {children: ReactNode}) {
  const isLoaded = useIsPreferenceLoaded()
  const preference = usePreference()
  const mode = useMode()
  const theme = createThemeFromPreference(preference, mode)
  useSystemAppearance(preference, mode, theme.tokens.ColorStatusBarAndroidBackgroundcolor)
  return isLoaded && <ThemeContext value={theme}>{children}</ThemeContext>
}
