import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'

import {hiddenFromScreenReaders} from '#/ui/buttons/hidden-from-screen-readers'
import {Touchable} from '#/ui/buttons/Touchable'

interface Props {
  'aria-label': string
  testID?: string
  disabled?: boolean
  /** Hides the card's main button from screen readers. Used if another control on the card has the same function. */
  isHiddenFromScreenReaders?: boolean
  onPressIn?: () => void
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Delay before the card reacts to a touch (ms), because a shorter touch may be the start of a scroll gesture. */
const PRESS_DELAY_MILLIS = 50

/**
 * A card that can be pressed anywhere. Its controls are siblings of its main button instead of children, because keyboards and
 * screen readers can't reach a button inside another one. All other content must let presses through (`noPointerEvents`).
 */
export function PressableCard({style, children, isHiddenFromScreenReaders, ...buttonProps}: Props) {
  return (
    <View style={style}>
      <Touchable
        {...buttonProps}
        {...(isHiddenFromScreenReaders && hiddenFromScreenReaders)}
        unstable_pressDelay={PRESS_DELAY_MILLIS}
        activeOpacity={1}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </View>
  )
}

export const noPointerEvents = {pointerEvents: 'none'} as const
export const childPointerEventsOnly = {pointerEvents: 'box-none'} as const
