import type {ReactNode} from 'react'
import {ScrollView, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {isTablet} from '#/core/device/device-info'
import {WithoutInsets} from '#/ui/layout/WithoutInsets'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {BaseModal} from './BaseModal'
import {ModalVerticalButtonsFooter} from './modal-footers'
import {type ModalProps, useModalEvents} from './use-modal-events'

const RADIUS = 15
/** In windows below this height, the content has less padding. */
const LOW_WINDOW_HEIGHT = 500

export type WindowModalProps = ModalProps & {
  children?: ReactNode
  primaryDisabled?: boolean
  primaryButtonFontFamily?: string
  'aria-label'?: string
}

/** A dialog in the middle of the dimmed screen. */
export function WindowModal({children, ...modal}: WindowModalProps) {
  const tokens = useTokens()
  const styles = useStyles()
  const isWindowLow = useWindowDimensions().height < LOW_WINDOW_HEIGHT
  const {onClose, ...clickHandlers} = useModalEvents('window', modal)
  // The window fades in, but disappears at once.
  const animation = modal.visible ? 'fade' : 'none'

  return (
    <BaseModal
      aria-label={modal['aria-label'] ?? modal.analytics?.title}
      visible={modal.visible}
      animation={animation}
      backdropColor={tokens.ColorBackgroundBackdrop}
      backdropOpacity={0.5}
      onBackdropPress={onClose}
      onBackButtonPress={onClose}
    >
      <BetweenBars>
        <View style={styles.window}>
          <ScrollView style={styles.scroll} contentContainerStyle={[styles.content, isWindowLow && styles.inLowWindow]}>
            {children}
          </ScrollView>
          <ModalVerticalButtonsFooter
            {...clickHandlers}
            primaryButtonText={modal.primaryButtonText}
            secondaryButtonText={modal.secondaryButtonText}
            primaryDisabled={modal.primaryDisabled}
            primaryButtonFontFamily={modal.primaryButtonFontFamily}
            borderBottomRadius={RADIUS}
            disablePaddingBottom
          />
        </View>
      </BetweenBars>
    </BaseModal>
  )
}

/** Centres the modal between the system bars. Content inside gets no safe area insets, because the bars can't cover it. */
function BetweenBars({children}: {children: ReactNode}) {
  const styles = useStyles()
  const {top, bottom} = useSafeAreaInsets()
  return (
    <View style={[styles.screen, {marginTop: top, marginBottom: bottom}]}>
      <WithoutInsets>{children}</WithoutInsets>
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  screen: {flex: 1, padding: margins.xs, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none'},
  window: {
    backgroundColor: tokens.ColorBackgroundLayer1,
    borderRadius: RADIUS,
    flexShrink: 1,
    ...(isTablet() ? {width: 580, maxWidth: '100%', maxHeight: 630 + margins.xxl} : {width: '90%', minWidth: 300}),
  },
  scroll: {flexGrow: 0},
  content: {
    alignItems: 'center',
    ...(isTablet() ? {paddingVertical: margins.xxl, paddingHorizontal: '10%'} : {padding: margins.m}),
  },
  inLowWindow: {paddingVertical: margins.m},
}))
