import {createContext, useContext} from 'react'

import theme from './theme'

/** Filled by `OrbelThemeProvider` with the theme of the current colour mode. */
export const ThemeContext = createContext(theme)

export const useTheme = () => useContext(ThemeContext)
export const useTokens = () => useTheme().tokens
