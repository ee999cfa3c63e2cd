import {getThemeData, type ThemePreference} from '#/core/settings/theme-preference'
import {appearance} from '#/platform/appearance'
import type {ColorScheme} from '#/platform/appearance.types'
import {themes} from '#title/theme/tokens'

import {themeCreator} from './create-theme'
import theme from './theme'

/** Created once per mode, so that the styles cached by theme object are computed only once. */
const providerThemes = {
  light: theme,
  dark: themeCreator(theme, {tokens: themes.dark}),
}

/** The theme for a colour mode. Without a mode, the tokens are the light ones. */
export function createThemeFromPreference(preference: ThemePreference, mode?: ColorScheme) {
  const deviceMode = preference === 'system' ? (appearance.getColorScheme() ?? mode) : mode
  return providerThemes[getThemeData(preference, deviceMode).mode ?? 'light']
}
