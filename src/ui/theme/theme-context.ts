import {createContext, useContext} from 'react'

import {getComponentSettings} from './component-settings'
import theme from './theme'

/** Provided by `OrbelThemeProvider` for the current colour mode. */
export const ThemeContext = createContext(theme)

export const useTheme = () => useContext(ThemeContext)
export const useTokens = () => useTheme().tokens

/** Returns the settings of single screens and components, such as the height of the tab bar. */
export const useComponentSettings = () => getComponentSettings(useTheme())
