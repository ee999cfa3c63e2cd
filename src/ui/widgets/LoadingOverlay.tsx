import type {ReactNode} from 'react'
import {ActivityIndicator, StyleSheet, View, type ViewStyle} from 'react-native'

type Props = {loading: boolean; color?: string; children?: ReactNode}

/** Shows an activity indicator instead of its children, in the same space. */
export function LoadingOverlay({loading, color, children}: Props) {
  return (
    <View>
      <View aria-hidden={loading} style={loading && staticStyles.hidden}>
        {children}
      </View>
      {loading && <ActivityIndicator color={color} style={StyleSheet.absoluteFill} />}
    </View>
  )
}

const staticStyles = StyleSheet.create({
  // `visibility` also removes the children from the browser's tab order.
  hidden: {opacity: 0, pointerEvents: 'none', visibility: 'hidden'} as ViewStyle,
})
