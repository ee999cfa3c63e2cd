import {Fragment, type ReactNode, useEffect, useEffectEvent, useState} from 'react'
import {Animated, PanResponder, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {WithoutInsets} from '#/ui/layout/WithoutInsets'
import {SystemModal} from '#/ui/modals/SystemModal'
import {useTokens} from '#/ui/theme/theme-context'
import {useReducedMotion} from '#/ui/use-reduced-motion'

const SHEET_ANIMATION_DURATION_MS = 300
const BACKDROP_OPACITY = 0.5
const MIN_SWIPE_DISTANCE = 40

const ContentWrapper = isTablet() ? WithoutInsets : Fragment

interface Props {
  testID: string
  'aria-label': string
  isVisible: boolean
  onClose: () => void
  /** Called after the close animation. */
  onHidden: () => void
  style: StyleProp<ViewStyle>
  children: ReactNode
}

/** A modal that slides in from below. It stops at the bottom edge on phones, and in the middle of the screen on tablets. */
export function Sheet({testID, isVisible, onClose, onHidden, style, children, ...props}: Props) {
  const tokens = useTokens()
  const {height} = useWindowDimensions()
  const {position, isOnScreen} = useOpenAnimation(isVisible, onHidden)
  const translateY = position.interpolate({inputRange: [0, 1], outputRange: [height, 0]})
  const opacity = position.interpolate({inputRange: [0, 1], outputRange: [0, BACKDROP_OPACITY]})
  return (
    <SystemModal {...props} transparent visible={isOnScreen} animationType="none" statusBarTranslucent onRequestClose={onClose}>
      <Animated.View style={[StyleSheet.absoluteFill, {opacity, backgroundColor: tokens.ColorBackgroundBackdrop}]}>
        {/* Not a button, because the browser would move the focus to it. */}
        <View
          testID={`${testID}-backdrop`}
          aria-hidden
          style={{flex: 1}}
          onStartShouldSetResponder={() => true}
          onResponderRelease={onClose}
        />
      </Animated.View>
      <View style={[styles.screen, isTablet() ? styles.middle : styles.bottom]}>
        <Animated.View
          testID={testID}
          style={[style, {transform: [{translateY}]}]}
          {...(isTablet() ? {} : createSwipeDownResponder(onClose).panHandlers)}
        >
          <ContentWrapper>{children}</ContentWrapper>
        </Animated.View>
      </View>
    </SystemModal>
  )
}

const createSwipeDownResponder = (onSwiped: () => void) =>
  PanResponder.create({
    onMoveShouldSetPanResponder: (_, {dx, dy}) => dy > 10 && dy > Math.abs(dx),
    onPanResponderRelease: (_, {dy}) => {
      if (dy > MIN_SWIPE_DISTANCE) onSwiped()
    },
  })

/** Keeps the modal mounted until the close animation has ended. */
function useOpenAnimation(isVisible: boolean, onHidden: () => void) {
  const duration = useReducedMotion() ? 0 : SHEET_ANIMATION_DURATION_MS
  const [position] = useState(() => new Animated.Value(0))
  const [isClosing, setIsClosing] = useState(false)
  const [wasVisible, setWasVisible] = useState(isVisible)
  // Set while rendering instead of in an effect, so that the modal isn't removed before the close animation starts.
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible)
    setIsClosing(!isVisible)
  }
  const handleClosed = useEffectEvent(() => {
    setIsClosing(false)
    onHidden()
  })
  useEffect(() => {
    const toValue = isVisible ? 1 : 0
    const animation = Animated.timing(position, {toValue, duration, useNativeDriver: true})
    animation.start(({finished}) => {
      if (finished && isClosing) handleClosed()
    })
    return () => animation.stop()
  }, [isVisible, isClosing, position, duration])
  return {position, isOnScreen: isVisible || isClosing}
}

const styles = StyleSheet.create({
  screen: {flex: 1, pointerEvents: 'box-none'},
  middle: {alignItems: 'center', justifyContent: 'center'},
  bottom: {justifyContent: 'flex-end'},
})
