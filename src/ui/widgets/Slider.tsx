import NativeSlider from '@react-native-community/slider'

import {isAndroid} from '#/core/device/device-info'
import {useTokens} from '#/ui/theme/theme-context'

import type {SliderProps} from './slider.types'

export function Slider({step = 1, 'aria-label': accessibilityLabel, ...props}: SliderProps) {
  const {ColorSliderBackgroundcolorActive: color} = useTokens()
  return (
    <NativeSlider
      {...props}
      accessibilityLabel={accessibilityLabel}
      step={step}
      minimumTrackTintColor={color}
      thumbTintColor={isAndroid() ? color : undefined}
      style={{flex: 1, height: 44}}
    />
  )
}
