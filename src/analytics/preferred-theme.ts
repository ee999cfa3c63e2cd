import {getPreferredTheme, supportsThemeSwitching, type ThemeData} from '#/core/settings/theme-preference'

/** The selected theme, if the title has several. */
export const enrichPreferredTheme = (): Partial<ThemeData> => (supportsThemeSwitching ? getPreferredTheme() : {})
