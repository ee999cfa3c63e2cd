import type {ReactNode} from 'react'
import {View} from 'react-native'

import {isTablet} from '#/core/device/device-facts'
import {WithoutInsets} from '#/ui/layout/WithoutInsets'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {BaseModal} from './BaseModal'
import {ModalVerticalButtonsFooter} from './modal-footers'
import {type ModalProps, useModalEvents} from './use-modal-events'

const RADIUS = 15

export type WindowModalProps = ModalProps & {
  children?: ReactNode
  primaryDisabled?: boolean
  primaryButtonFontFamily?: string
  'aria-label'?: string
}

/** A window in the middle of the dimmed screen. */
export function WindowModal({children, ...modal}: WindowModalProps) {
  const tokens = useTokens()
  const styles = useStyles()
  const {onClose, ...clicks} = useModalEvents('window', modal)

  return (
    <BaseModal
      aria-label={modal['aria-label'] ?? modal.analytics?.title}
      visible={modal.visible}
      animation={modal.visible ? 'fade' : 'none'}
      backdropColor={tokens.ColorBackgroundBackdrop}
      backdropOpacity={0.5}
      onBackdropPress={onClose}
      onBackButtonPress={onClose}
      style={styles.screen}
    >
      <WithoutInsets>
        <View style={styles.window}>
          <View style={styles.content}>{children}</View>
          <ModalVerticalButtonsFooter
            {...clicks}
            primaryButtonText={modal.primaryButtonText}
            secondaryButtonText={modal.secondaryButtonText}
            primaryDisabled={modal.primaryDisabled}
            primaryButtonFontFamily={modal.primaryButtonFontFamily}
            borderBottomRadius={RADIUS}
            disablePaddingBottom
          />
        </View>
      </WithoutInsets>
    </BaseModal>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  screen: {alignItems: 'center', justifyContent: 'center'},
  window: {
    backgroundColor: tokens.ColorBackgroundLayer1,
    borderRadius: RADIUS,
    ...(isTablet()
      ? {width: 580, minWidth: 560, maxHeight: 630 + margins.xxl}
      : {width: '90%', minWidth: 300, maxHeight: '100%'}),
  },
  content: {
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    ...(isTablet() ? {marginVertical: margins.xxl, marginHorizontal: '10%'} : {margin: margins.m}),
  },
}))
