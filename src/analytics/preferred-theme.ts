import {getPreferredTheme, supportsThemeSwitching, type ThemeData} from '#/core/settings/theme-preference'

/** The reader's theme, where there is a choice. */
export const enrichPreferredTheme = (): Partial<ThemeData> => (supportsThemeSwitching ? getPreferredTheme() : {})
