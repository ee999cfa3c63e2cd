import {createContext, useContext} from 'react'

import theme from './theme'

/** Provided by `OrbelThemeProvider` for the current colour mode. */
export const ThemeContext = createContext(theme)

export const useTheme = () => useContext(ThemeContext)
export const useTokens = () => useTheme().tokens
