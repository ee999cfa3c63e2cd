import {Appearance as System, Platform, StatusBar} from 'react-native'

import type {Appearance, ColorScheme} from './appearance.types'

const nameOf = (scheme?: string | null): ColorScheme | undefined => (scheme === 'light' || scheme === 'dark' ? scheme : undefined)

export const appearance: Appearance = {
  getColorScheme: () => nameOf(System.getColorScheme()),
  onChange: listener => {
    const subscription = System.addChangeListener(({colorScheme}) => listener(nameOf(colorScheme)))
    return () => subscription.remove()
  },
  override: scheme => System.setColorScheme(scheme),
  setStatusBar: (style, backgroundColor) => {
    StatusBar.setBarStyle(style)
    if (Platform.OS === 'android') StatusBar.setBackgroundColor(backgroundColor)
  },
}
