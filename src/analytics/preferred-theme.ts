import {getPreferredTheme, supportsThemeSwitching, type ThemeData} from '#/core/settings/theme-preference'

/** Returns the selected theme, or nothing if the title has only one theme. */
export const enrichPreferredTheme = (): Partial<ThemeData> => (supportsThemeSwitching ? getPreferredTheme() : {})
