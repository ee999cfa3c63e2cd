import type {ReactNode} from 'react'
import {StyleSheet, View, type ViewStyle} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

/** Uses a CSS animation, which needs no JavaScript while it runs. */
export function Rotating({children}: {children: ReactNode}) {
  const isMotionReduced = useReducedMotion()
  return <View style={!isMotionReduced && styles.rotating}>{children}</View>
}

const styles = StyleSheet.create({
  rotating: {
    animationKeyframes: [{'0%': {transform: 'rotate(0deg)'}, '100%': {transform: 'rotate(360deg)'}}],
    animationDuration: '1s',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  } as ViewStyle,
})
