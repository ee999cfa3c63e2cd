import type {ReactNode, Ref} from 'react'
import {Pressable, type PressableProps, type StyleProp, type View, type ViewStyle} from 'react-native'

import './second-taps'

import {choiceKeys} from './choice-keys'
import {HitArea} from './HitArea'

export type TouchableProps = Omit<PressableProps, 'style' | 'children' | 'hitSlop'> & {
  ref?: Ref<View>
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** How far it dims while it is pressed. */
  activeOpacity?: number
  /** Points by which the finger may miss a small control on each side, to make at least 44. */
  hitSlop?: number
}

/** The one pressable thing of the kit: a button that dims while it is pressed. Give it a text or an `aria-label`. */
export function Touchable({children, style, activeOpacity = 0.5, hitSlop = 0, ...props}: TouchableProps) {
  return (
    <Pressable
      role="button"
      hitSlop={hitSlop}
      {...choiceKeys}
      {...props}
      style={({pressed}) => [style, pressed && {opacity: activeOpacity}]}
    >
      {hitSlop > 0 && <HitArea reach={hitSlop} />}
      {children}
    </Pressable>
  )
}
