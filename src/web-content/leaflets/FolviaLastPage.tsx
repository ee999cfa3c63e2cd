import {StyleSheet, View} from 'react-native'

import type {FolviaConfig} from '#/core/config/groups/kiosk'
import {FlexViewWithBackground} from '#/ui/layout/wraps'

import {FolviaWebView} from './FolviaWebView'

/**
 * Displays a web page with advertising leaflets after the last page of an edition. The web page handles all touches itself, so a
 * narrow view at each edge lets the user swipe to the edition's other pages.
 */
export default function FolviaLastPage({folviaConfig}: {folviaConfig: FolviaConfig}) {
  return (
    <FlexViewWithBackground>
      <FolviaWebView folviaConfig={folviaConfig} />
      <View style={[styles.edge, {left: 0}]} />
      <View style={[styles.edge, {right: 0}]} />
    </FlexViewWithBackground>
  )
}

const styles = StyleSheet.create({edge: {position: 'absolute', top: 0, bottom: 0, width: 24}})
