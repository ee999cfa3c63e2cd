import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'

import {hiddenFromScreenReaders} from '#/ui/buttons/hidden-from-screen-readers'
import {Touchable} from '#/ui/buttons/Touchable'

interface Props {
  'aria-label': string
  testID?: string
  disabled?: boolean
  /** Hides the card's button from screen readers, because one of the card's controls does the same. */
  isForFingersAlone?: boolean
  onPressIn?: () => void
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * A touch that lasts this long (ms) is probably not the start of a scroll gesture. Browsers have a similar delay of their own.
 */
const PRESS_DELAY = 50

/**
 * A card that can be pressed anywhere. Its controls are siblings of the card's button instead of children, because keyboards and
 * screen readers can't reach a button inside another one. Content that isn't a control lets presses through.
 */
export function PressableCard({style, children, isForFingersAlone, ...button}: Props) {
  return (
    <View style={style}>
      <Touchable
        {...button}
        {...(isForFingersAlone && hiddenFromScreenReaders)}
        unstable_pressDelay={PRESS_DELAY}
        activeOpacity={1}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </View>
  )
}

export const noPointerEvents = {pointerEvents: 'none'} as const
export const childPointerEventsOnly = {pointerEvents: 'box-none'} as const
