import {type ReactNode, useEffect, useState} from 'react'
import {Animated, useWindowDimensions, type ViewStyle} from 'react-native'

import {useAnimatedNumber} from '#/ui/use-animated-number'

import {BaseModal} from './BaseModal'

const SLIDE_MILLIS = 400

interface Props {
  visible: boolean
  /** Fraction of the window width, 0 to 1. */
  widthFraction: number
  children: ReactNode
  'aria-label'?: string
  onBackdropPress: () => void
  onBackButtonPress: () => void
  style?: ViewStyle
}

/** A panel that slides in from the right edge. */
export function SidePanel({visible, widthFraction, children, style, ...modal}: Props) {
  const window = useWindowDimensions()
  const width = Math.round(window.width * widthFraction)
  const hiddenFraction = useAnimatedNumber(visible ? 0 : 1, {duration: SLIDE_MILLIS})
  // The modal stays mounted until the panel has slid out.
  const [isMounted, setIsMounted] = useState(visible)
  if (visible && !isMounted) setIsMounted(true)
  useEffect(() => {
    if (visible) return
    const timer = setTimeout(() => setIsMounted(false), SLIDE_MILLIS)
    return () => clearTimeout(timer)
  }, [visible])

  const translateX = hiddenFraction.interpolate({inputRange: [0, 1], outputRange: [0, width]})
  return (
    <BaseModal
      {...modal}
      visible={isMounted}
      animation="none"
      backdropOpacity={visible ? 0.5 : 0}
      style={{alignItems: 'flex-end'}}
    >
      <Animated.View style={[{width, height: '100%'}, style, {transform: [{translateX}]}]}>{children}</Animated.View>
    </BaseModal>
  )
}
