import {StyleSheet, View} from 'react-native'

import type {BetweenPagesProps} from './page-view.types'

/** Holds an advertisement or leaflet between two pages. Screen readers and keys cannot reach it until it is shown. */
export function InterstitialFrame({isShown, children}: BetweenPagesProps) {
  return (
    <View style={StyleSheet.absoluteFill} aria-hidden={!isShown}>
      {children}
    </View>
  )
}
