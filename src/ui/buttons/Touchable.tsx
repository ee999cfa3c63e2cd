import type {ReactNode, Ref} from 'react'
import {Pressable, type PressableProps, type StyleProp, type View, type ViewStyle} from 'react-native'

import './block-misplaced-clicks'

import {HitArea} from './HitArea'
import {keyPressHandlers} from './key-press-handlers'

export type TouchableProps = Omit<PressableProps, 'style' | 'children' | 'hitSlop'> & {
  ref?: Ref<View>
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** Opacity while pressed. */
  activeOpacity?: number
  /** Extends the touch area by this many points on each side. Small controls should reach at least 44 points. */
  hitSlop?: number
}

/** The base of all pressable controls: a button that dims while pressed. Needs a text child or an `aria-label`. */
export function Touchable({children, style, activeOpacity = 0.5, hitSlop = 0, ...props}: TouchableProps) {
  return (
    <Pressable
      role="button"
      hitSlop={hitSlop}
      {...keyPressHandlers}
      {...props}
      style={({pressed}) => [style, pressed && {opacity: activeOpacity}]}
    >
      {/* Browsers ignore `hitSlop`. There, this element enlarges the touch area. */}
      {hitSlop > 0 && <HitArea hitSlop={hitSlop} />}
      {children}
    </Pressable>
  )
}
