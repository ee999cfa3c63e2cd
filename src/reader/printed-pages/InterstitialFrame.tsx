import {StyleSheet, View} from 'react-native'

import type {InterstitialFrameProps} from './printed-pages.types'

/** Contains an advertisement or leaflet between two pages. Screen readers skip it while it isn't on screen. */
export function InterstitialFrame({isShown, children}: InterstitialFrameProps) {
  return (
    <View style={StyleSheet.absoluteFill} aria-hidden={!isShown}>
      {children}
    </View>
  )
}
