import {View} from 'react-native'

import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'

/** The outer view of a row. With `onPress`, the whole row can be pressed. */
export function RowFrame({onPress, activeOpacity, disabled, style, ...props}: TouchableProps) {
  if (!onPress) return <View {...props} style={style} />
  const touchProps = {onPress, activeOpacity, disabled}
  return <Touchable {...props} {...touchProps} style={[innerFocusRing, style]} />
}
