import type {ReactNode} from 'react'
import {type ModalProps as PresenterProps, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {isAndroid, isAndroid15Plus, isIos, isTablet} from '#/core/device/device-info'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {BaseModal} from './BaseModal'
import {ModalHorizontalBorderedButtonsFooter, ModalVerticalButtonsFooter} from './modal-footers'
import {ModalHeader} from './ModalHeader'
import {type ModalProps, useModalEvents} from './use-modal-events'

export type FullScreenModalProps = ModalProps & {
  children?: ReactNode
  /** Replaces the close button. */
  header?: ReactNode
  closeButton?: boolean
  /** Displays the two buttons side by side instead of one above the other. */
  borderedFooter?: boolean
  presentationStyle?: PresenterProps['presentationStyle']
  primaryDisabled?: boolean
  primaryButtonFontFamily?: string
  'aria-label'?: string
}

/** On Android tablets before version 15, footers have no padding for the navigation bar, so the modal itself adds it. */
const hasNavigationBarPadding = isTablet() && isAndroid() && !isAndroid15Plus()

/** A full-screen modal with a header, content and buttons. */
export function FullScreenModal({
  children,
  header,
  closeButton,
  borderedFooter,
  presentationStyle,
  ...modal
}: FullScreenModalProps) {
  const tokens = useTokens()
  const styles = useStyles()
  const {top, bottom} = useSafeAreaInsets()
  const {onClose, ...clickHandlers} = useModalEvents('fullScreen', modal)
  const {primaryButtonText, secondaryButtonText, primaryDisabled, primaryButtonFontFamily} = modal
  // On iOS, the modal is a sheet, which starts below the status bar.
  const paddingTop = isIos() ? 0 : top
  const buttonProps = {...clickHandlers, primaryButtonText, secondaryButtonText, primaryDisabled}

  return (
    <BaseModal
      aria-label={modal['aria-label'] ?? modal.analytics?.title}
      visible={modal.visible}
      animation="slide"
      presentationStyle={presentationStyle ?? (isTablet() ? 'formSheet' : 'pageSheet')}
      backdropColor={tokens.ColorBackgroundModal}
      backdropOpacity={1}
      onBackButtonPress={onClose}
      style={{paddingTop, paddingBottom: hasNavigationBarPadding ? bottom : 0}}
    >
      <ModalHeader customHeader={header} closeButton={closeButton} onDismissed={modal.onDismissed} analytics={modal.analytics} />
      <View style={styles.content}>{children}</View>
      {borderedFooter ? (
        <ModalHorizontalBorderedButtonsFooter {...buttonProps} />
      ) : (
        <ModalVerticalButtonsFooter
          {...buttonProps}
          primaryButtonFontFamily={primaryButtonFontFamily}
          disablePaddingBottom={isTablet()}
        />
      )}
    </BaseModal>
  )
}

const useStyles = makeStyles(() => ({
  content: {flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'center'},
}))
