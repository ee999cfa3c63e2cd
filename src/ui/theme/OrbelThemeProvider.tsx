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

/** Gives everything below it the theme that the reader chose. */
export const OrbelThemeProvider = (props: Props) => useIsPreferenceLoaded() && <ChosenTheme {...props} />

/** Follows the device where that is the choice, and stores what it finds: before the choice is read, that would replace it. */
function ChosenTheme({children}: Props) {
  const preference = usePreference()
  const mode = useMode()
  const theme = createThemeFromPreference(preference, mode)
  useSystemAppearance(preference, mode, theme.tokens.ColorStatusBarAndroidBackgroundcolor)
  return <ThemeContext value={theme}>{children}</ThemeContext>
}
