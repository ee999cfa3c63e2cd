import {getPreferredTheme, supportsThemeSwitching, type ThemeData} from '#/core/settings/theme-preference'

/** Returns the selected theme, or an empty object if the newspaper has only one theme. */
export const enrichPreferredTheme = (): Partial<ThemeData> => (supportsThemeSwitching ? getPreferredTheme() : {})
