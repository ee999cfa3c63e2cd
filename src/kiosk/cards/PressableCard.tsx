import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'

import {hiddenFromScreenReaders} from '#/ui/buttons/hidden-from-screen-readers'
import {Touchable} from '#/ui/buttons/Touchable'

interface Props {
  'aria-label': string
  testID?: string
  disabled?: boolean
  /** One of the card's own controls does the same. */
  isForFingersAlone?: boolean
  onPressIn?: () => void
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A touch that is still there by then is hardly the beginning of a scroll. Browsers wait as long by themselves. */
const PRESS_DELAY = 50

/**
 * A card that answers a press anywhere but on its own controls. These lie above the card's button, not inside it: a button
 * within a button is out of reach for keyboards and screen readers. What only shows something lets presses through.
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

export const letsPressesThrough = {pointerEvents: 'none'} as const
export const onlyControlsTakePresses = {pointerEvents: 'box-none'} as const
