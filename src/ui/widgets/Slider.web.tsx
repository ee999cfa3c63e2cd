import {useTokens} from '#/ui/theme/theme-context'

import type {SliderProps} from './slider.types'

/** The browser's own slider supports keyboards and screen readers. */
export function Slider({minimumValue, maximumValue, step = 1, value, onValueChange, ...props}: SliderProps) {
  const {ColorSliderBackgroundcolorActive: accentColor} = useTokens()
  return (
    <input
      {...props}
      type="range"
      min={minimumValue}
      max={maximumValue}
      step={step}
      value={value}
      onChange={({target}) => onValueChange(Number(target.value))}
      style={{flex: 1, minWidth: 0, height: 44, margin: 0, accentColor}}
    />
  )
}
