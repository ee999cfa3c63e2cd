import {useEffect, useEffectEvent, useState} from 'react'
import {Modal, type ModalProps, Platform, StyleSheet, View} from 'react-native'
import {useStore} from 'zustand'

import {closeWindow, openModal, windowHasCome, windowHasGone, windowLine} from './modal-queue'

/** The system's modal. What Escape and the back button do, the gesture of VoiceOver for "back" does too. */
export function SystemModal({children, ...props}: ModalProps) {
  const {onRequestClose} = props
  return (
    <Modal {...props} {...useTurn(props)}>
      {/* Else it would be no view of its own on an iPhone, and the gesture would find nothing. */}
      <View collapsable={false} style={styles.fill} onAccessibilityEscape={() => onRequestClose?.(undefined as never)}>
        {children}
      </View>
    </Modal>
  )
}

/** Shows a window once the one before it has left. */
function useTurnInLine({visible = true, animationType = 'none'}: ModalProps): ModalProps {
  const [self] = useState(() => ({}))
  const isFirst = useStore(windowLine, ({windows}) => windows[0] === self)
  const close = useEffectEvent(() => closeWindow(self, animationType !== 'none'))
  useEffect(() => {
    if (!visible) return
    openModal(self)
    return () => close()
  }, [visible, self])
  return {visible: visible && isFirst, onShow: windowHasCome, onDismiss: windowHasGone}
}

/** Only an iPhone has no room for several. */
const useTurn = Platform.OS === 'ios' ? useTurnInLine : ({visible}: ModalProps): ModalProps => ({visible})

const styles = StyleSheet.create({fill: {flex: 1, pointerEvents: 'box-none'}})
