import type {ReactNode} from 'react'
import {StyleSheet, View, type ModalProps, type StyleProp, type ViewStyle} from 'react-native'

import {useTokens} from '#/ui/theme/theme-context'
import {useReducedMotion} from '#/ui/use-reduced-motion'

import {SystemModal} from './SystemModal'

export type BaseModalProps = {
  visible: boolean
  children?: ReactNode
  /** What screen readers call it. */
  'aria-label'?: string
  animation?: 'slide' | 'fade' | 'none'
  /** The sheet styles of iOS; only for a modal with an opaque backdrop. */
  presentationStyle?: ModalProps['presentationStyle']
  backdropColor?: string
  /** At 1 nothing below shows through. */
  backdropOpacity?: number
  onBackdropPress?: () => void
  /** The back button, Escape, and the pull that closes a sheet. */
  onBackButtonPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** The system's modal over a backdrop. It opens and closes with `visible` alone. */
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
  const isReduced = useReducedMotion()
  const isOpaque = backdropOpacity === 1
  const backdrop = {backgroundColor: backdropColor ?? tokens.ColorBackgroundBackdrop, opacity: backdropOpacity}

  return (
    <SystemModal
      {...props}
      visible={visible}
      animationType={isReduced ? 'none' : animation}
      transparent={!isOpaque}
      presentationStyle={isOpaque ? presentationStyle : undefined}
      statusBarTranslucent
      onRequestClose={onBackButtonPress}
    >
      {/* No button: the browser would put the focus on it. */}
      <View
        style={[StyleSheet.absoluteFill, backdrop]}
        onStartShouldSetResponder={() => true}
        onResponderRelease={onBackdropPress}
        aria-hidden
      />
      <View style={[styles.screen, style]}>{children}</View>
    </SystemModal>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, pointerEvents: 'box-none'}})
