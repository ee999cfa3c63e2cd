import type {ReactNode} from 'react'
import {StyleSheet, View, type ModalProps, type StyleProp, type ViewStyle} from 'react-native'

import {useTokens} from '#/ui/theme/theme-context'
import {useReducedMotion} from '#/ui/use-reduced-motion'

import {SystemModal} from './SystemModal'

export type BaseModalProps = {
  visible: boolean
  children?: ReactNode
  /** Label for screen readers. */
  'aria-label'?: string
  animation?: 'slide' | 'fade' | 'none'
  /** iOS sheet styles. Only used with an opaque backdrop. */
  presentationStyle?: ModalProps['presentationStyle']
  backdropColor?: string
  /** From 0 to 1. With 1, the screen below the modal isn't visible. */
  backdropOpacity?: number
  onBackdropPress?: () => void
  /** Called for the back button, the Escape key, and the swipe that closes a sheet. */
  onBackButtonPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** A modal with a backdrop. It never closes by itself: the parent has to set `visible` to false. */
export function BaseModal({
  visible,
  children,
  animation = 'fade',
  presentationStyle,
  backdropColor,
  backdropOpacity = 0.5,
  onBackdropPress,
  onBackButtonPress,
  style,
  ...props
}: BaseModalProps) {
  const tokens = useTokens()
  const isMotionReduced = useReducedMotion()
  // React Native supports `presentationStyle` only for opaque modals.
  const isOpaque = backdropOpacity === 1
  const backdropStyle = {backgroundColor: backdropColor ?? tokens.ColorBackgroundBackdrop, opacity: backdropOpacity}

  return (
    <SystemModal
      {...props}
      visible={visible}
      animationType={isMotionReduced ? 'none' : animation}
      transparent={!isOpaque}
      presentationStyle={isOpaque ? presentationStyle : undefined}
      statusBarTranslucent
      onRequestClose={onBackButtonPress}
    >
      {/* Not a button, because the browser would move the focus to it. */}
      <View
        style={[StyleSheet.absoluteFill, backdropStyle]}
        onStartShouldSetResponder={() => true}
        onResponderRelease={onBackdropPress}
        aria-hidden
      />
      <View style={[styles.screen, style]}>{children}</View>
    </SystemModal>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, pointerEvents: 'box-none'}})
