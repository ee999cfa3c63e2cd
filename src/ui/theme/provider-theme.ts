import {getThemeData, type ThemePreference} from '#/core/settings/theme-preference'
import {appearance} from '#/platform/appearance'
import type {ColorScheme} from '#/platform/appearance.types'
import {themes} from '#title/theme/tokens'

import {themeCreator} from './create-theme'
import theme from './theme'

/** Built once each, so that whatever is computed from a theme is computed once too. */
const providerThemes = {
  light: theme,
  dark: themeCreator(theme, {tokens: themes.dark}),
}

/** The theme of a colour mode; without any mode the tokens stay light. */
export function createThemeFromPreference(preference: ThemePreference, mode?: ColorScheme) {
  const system = preference === 'system' ? (appearance.getColorScheme() ?? mode) : mode
  return providerThemes[getThemeData(preference, system).mode ?? 'light']
}
