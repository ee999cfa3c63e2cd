import {StyleSheet, View} from 'react-native'

import {useTokens} from '#/ui/theme/theme-context'

import {ProgressBar} from './ProgressBar'

interface Props {
  /** Both from 0 to 1. */
  primaryProgress: number
  secondaryProgress: number
  animated?: boolean
  primaryColor?: string
  secondaryColor?: string
  backgroundColor?: string
}

/**
 * Two progress bars on top of each other, the primary one in front. The secondary bar is hidden when it is complete. Without a
 * colour of its own, it is translucent.
 */
export function DualProgressBar({
  primaryProgress,
  secondaryProgress,
  animated,
  primaryColor,
  secondaryColor,
  backgroundColor,
}: Props) {
  const tokens = useTokens()
  const trackStyle = {
    height: tokens.SizeProgressbarHeight,
    backgroundColor: backgroundColor ?? tokens.ColorProgressbarBackgroundcolor,
  }
  return (
    <View style={[styles.track, trackStyle]}>
      {secondaryProgress < 1 && (
        <View style={StyleSheet.absoluteFill}>
          <ProgressBar
            progress={secondaryProgress}
            animated={animated}
            useColor={secondaryColor}
            isTransparent={!secondaryColor}
          />
        </View>
      )}
      <View style={StyleSheet.absoluteFill}>
        <ProgressBar progress={primaryProgress} animated={animated} useColor={primaryColor} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({track: {width: '100%', overflow: 'hidden'}})
