import {memo, useEffect} from 'react'
import {StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native'
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated'

import {useTokens} from '#/ui/theme/theme-context'

type Props = Omit<ViewProps, 'children'> & {
  /** From 0 to 1. */
  progress: number
  animated?: boolean
  isRounded?: boolean
  useColor?: string
  isTransparent?: boolean
  /** Of the track. */
  backgroundColor?: string
}

export const ProgressBar = memo(function ProgressBar({
  progress,
  animated,
  isRounded,
  useColor: color,
  isTransparent = false,
  backgroundColor,
  style,
  ...props
}: Props) {
  const tokens = useTokens()
  const height = tokens.SizeProgressbarHeight
  const shape = {height, borderRadius: isRounded ? height : 0}
  const look = {
    backgroundColor: color || tokens.ColorProgressbarDefault,
    opacity: isTransparent ? tokens.Opacity30 : tokens.OpacityVisible,
  }
  const Bar = animated ? MovingBar : StillBar
  return (
    <View
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(progress * 100)}
      {...props}
      style={[plain.track, shape, {backgroundColor}, style]}
    >
      <Bar progress={progress} style={[shape, look]} />
    </View>
  )
})

type BarProps = {progress: number; style: ViewStyle[]}

const StillBar = ({progress, style}: BarProps) => <View style={[style, {width: `${progress * 100}%`}]} />

/** Glides to its new length, but is empty or full at once. */
function MovingBar({progress, style}: BarProps) {
  const shown = useSharedValue(progress)
  useEffect(() => {
    shown.set(progress === 0 || progress === 1 ? progress : withTiming(progress))
  }, [progress, shown])
  const length = useAnimatedStyle(() => ({width: `${shown.get() * 100}%`}))
  return <Animated.View style={[style, length]} />
}

const plain = StyleSheet.create({track: {width: '100%', overflow: 'hidden'}})
