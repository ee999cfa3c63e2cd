import {DarkTheme, DefaultTheme, type Theme} from '@react-navigation/native'

import {useMode} from './preference-hooks'
import {useTokens} from './theme-context'

/** Colours for the navigation container. */
export function useNavigationTheme(): Theme {
  const tokens = useTokens()
  const base = useMode() === 'dark' ? DarkTheme : DefaultTheme
  return {
    ...base,
    colors: {
      ...base.colors,
      primary: tokens.ColorBrandPrimaryDefault,
      background: tokens.ColorBackgroundDefault,
      card: tokens.ColorHeaderBackgroundcolor,
      text: tokens.ColorHeaderText,
      border: tokens.ColorBorderNavigation,
    },
  }
}
