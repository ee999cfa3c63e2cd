import './load-fonts'

import type {ReactNode} from 'react'

import {useIsPreferenceLoaded, useMode, usePreference} from './preference-hooks'
import {createThemeFromPreference} from './provider-theme'
import {ThemeContext} from './theme-context'
import {useSystemAppearance} from './use-system-appearance'

interface Props {
  children: ReactNode
}

/** Provides the theme that the user chose. Renders nothing until their stored choice has been read. */
export const OrbelThemeProvider = (props: Props) => useIsPreferenceLoaded() && <ChosenTheme {...props} />

/**
 * Must not render before the user's stored theme preference has been read: `useSystemAppearance` may store the device's current
 * colour scheme, which would overwrite that preference.
 */
function ChosenTheme({children}: Props) {
  const preference = usePreference()
  // Light or dark. If the preference is "system", this is the last known colour scheme of the device.
  const mode = useMode()
  const theme = createThemeFromPreference(preference, mode)
  useSystemAppearance(preference, mode, theme.tokens.ColorStatusBarAndroidBackgroundcolor)
  return <ThemeContext value={theme}>{children}</ThemeContext>
}
