import type {ReactNode} from 'react'
import {ActivityIndicator, StyleSheet, View, type ViewStyle} from 'react-native'

type Props = {loading: boolean; color?: string; children?: ReactNode}

/** Puts an activity indicator in the place of its children, which keep their room. */
export function LoadingOverlay({loading, color, children}: Props) {
  return (
    <View>
      <View aria-hidden={loading} style={loading && plain.hidden}>
        {children}
      </View>
      {loading && <ActivityIndicator color={color} style={StyleSheet.absoluteFill} />}
    </View>
  )
}

const plain = StyleSheet.create({
  // `visibility` keeps the keyboard of a browser out, too.
  hidden: {opacity: 0, pointerEvents: 'none', visibility: 'hidden'} as ViewStyle,
})
