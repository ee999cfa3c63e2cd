import {StyleSheet, View} from 'react-native'

import type {BetweenPagesProps} from './page-view.types'

/** What stands in a page's place. Nobody reaches into it before it is turned to. */
export function BetweenPages({isShown, children}: BetweenPagesProps) {
  return (
    <View style={StyleSheet.absoluteFill} aria-hidden={!isShown}>
      {children}
    </View>
  )
}
