import type {ReactNode} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {CloseButton} from '#/ui/buttons/CloseButton'
import {makeStyles} from '#/ui/theme/make-styles'

import type {ModalAnalytics} from './modal-analytics'

type Props = {
  customHeader?: ReactNode
  closeButton?: boolean
  onDismissed?: () => void
  analytics?: ModalAnalytics
}

/**
 * Renders the custom header if there is one. Otherwise, renders a close button if it is requested and the modal can be dismissed.
 */
export function ModalHeader({customHeader, closeButton, onDismissed, analytics}: Props) {
  if (customHeader) return customHeader
  if (!closeButton || !onDismissed) return null
  const close = () => {
    reportEvent(EAnalyticsEvent.CLICKED_FULLSCREEN_MODAL_CLOSED, analytics)
    onDismissed()
  }
  return <ModalCloseHeader onDismissed={close} />
}

export function ModalCloseHeader({onDismissed}: {onDismissed?: () => void}) {
  const styles = useStyles()
  return <CloseButton onPress={onDismissed} style={styles.close} />
}

const useStyles = makeStyles(({margins}) => ({
  close: {alignSelf: 'flex-end', marginTop: margins.m, marginRight: margins.m},
}))
