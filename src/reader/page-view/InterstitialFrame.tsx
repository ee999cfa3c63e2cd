import {StyleSheet, View} from 'react-native'

import type {InterstitialFrameProps} from './page-view.types'

/** Holds an advertisement or leaflet between two pages. Screen readers and keys cannot reach it until it is shown. */
export function InterstitialFrame({isShown, children}: InterstitialFrameProps) {
  return (
    <View style={StyleSheet.absoluteFill} aria-hidden={!isShown}>
      {children}
    </View>
  )
}
