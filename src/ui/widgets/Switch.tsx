import {Animated} from 'react-native'

import {Touchable} from '#/ui/buttons/Touchable'
import {highContrastBorder} from '#/ui/theme/high-contrast-border'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'
import {useAnimatedNumber} from '#/ui/use-animated-number'

type Props = {value: boolean; onValueChange: (value: boolean) => void; disabled?: boolean; 'aria-label'?: string}

const THUMB = 22
const GAP = 3
const WIDTH = 48
/** A controlled on/off switch. */
export function Switch({value, onValueChange, disabled, ...props}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const trackColor = value ? tokens.ColorSwitchTrackChecked : tokens.ColorSwitchTrackUnchecked
  const translateX = useAnimatedNumber(value ? WIDTH - THUMB - 2 * GAP : 0, {duration: 150})
  return (
    <Touchable
      {...props}
      role="switch"
      aria-checked={value}
      disabled={disabled}
      activeOpacity={1}
      hitSlop={8}
      onPress={() => onValueChange(!value)}
      style={[styles.track, {backgroundColor: disabled ? tokens.ColorSwitchTrackDisabled : trackColor}]}
    >
      <Animated.View style={[styles.thumb, {transform: [{translateX}]}]} />
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  track: {
    ...highContrastBorder,
    width: WIDTH,
    height: THUMB + 2 * GAP,
    padding: GAP - highContrastBorder.borderWidth,
    borderRadius: THUMB,
  },
  thumb: {...highContrastBorder, width: THUMB, height: THUMB, borderRadius: THUMB, backgroundColor: tokens.ColorSwitchThumb},
}))
