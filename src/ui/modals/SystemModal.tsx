import {Modal, type ModalProps, StyleSheet, View} from 'react-native'

/** The system's modal. What Escape and the back button do, the gesture of VoiceOver for "back" does too. */
export function SystemModal({children, ...props}: ModalProps) {
  const {onRequestClose} = props
  return (
    <Modal {...props}>
      {/* Else it would be no view of its own on an iPhone, and the gesture would find nothing. */}
      <View collapsable={false} style={styles.fill} onAccessibilityEscape={() => onRequestClose?.(undefined as never)}>
        {children}
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({fill: {flex: 1, pointerEvents: 'box-none'}})
