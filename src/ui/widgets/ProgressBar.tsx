import {memo} from 'react'
import {Animated, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native'

import {useTokens} from '#/ui/theme/theme-context'
import {useAnimatedNumber} from '#/ui/use-animated-number'

type Props = Omit<ViewProps, 'children' | 'aria-label'> & {
  /**
   * Without a label, the bar is hidden from screen readers, so that they don't announce every change, for example of a playback
   * position.
   */
  'aria-label'?: string
  /** From 0 to 1. */
  progress: number
  animated?: boolean
  isRounded?: boolean
  useColor?: string
  isTransparent?: boolean
  /** Background colour of the track. */
  backgroundColor?: string
}

export const ProgressBar = memo(function ProgressBar({
  progress,
  animated,
  isRounded,
  useColor: barColor,
  isTransparent = false,
  backgroundColor,
  style,
  ...props
}: Props) {
  const tokens = useTokens()
  const height = tokens.SizeProgressbarHeight
  const shape = {height, borderRadius: isRounded ? height : 0}
  const barStyle = {
    backgroundColor: barColor || tokens.ColorProgressbarDefault,
    opacity: isTransparent ? tokens.Opacity30 : tokens.OpacityVisible,
  }
  const Bar = animated ? AnimatedBar : StaticBar
  const accessibilityProps = {
    role: 'progressbar',
    'aria-valuemin': 0,
    'aria-valuemax': 100,
    'aria-valuenow': Math.round(progress * 100),
  } as const
  return (
    <View
      testID="ProgressBar"
      {...(props['aria-label'] ? accessibilityProps : {'aria-hidden': true})}
      {...props}
      style={[staticStyles.track, shape, {backgroundColor}, style]}
    >
      <Bar progress={progress} style={[shape, barStyle]} />
    </View>
  )
})

type BarProps = {progress: number; style: ViewStyle[]}

const StaticBar = ({progress, style}: BarProps) => <View style={[style, {width: `${progress * 100}%`}]} />

/** Animates changes of the width, except changes to 0 or 100 %. */
function AnimatedBar({progress, style}: BarProps) {
  const animatedProgress = useAnimatedNumber(progress, {jumps: progress === 0 || progress === 1})
  const width = animatedProgress.interpolate({inputRange: [0, 1], outputRange: ['0%', '100%']})
  return <Animated.View style={[style, {width}]} />
}

const staticStyles = StyleSheet.create({track: {width: '100%', overflow: 'hidden'}})
