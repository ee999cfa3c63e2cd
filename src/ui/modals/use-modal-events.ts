import {useEffect, useEffectEvent} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

import type {ModalAnalytics} from './modal-analytics'

/** Props common to all modals. */
export type ModalProps = {
  visible: boolean
  onDismissed?: () => void
  analytics?: ModalAnalytics
  primaryButtonText?: string
  secondaryButtonText?: string
  onPrimaryButtonClick?: () => void
  onSecondaryButtonClick?: () => void
}

const events = {
  fullScreen: {
    opened: EAnalyticsEvent.OPENED_FULLSCREEN_MODAL_SCREEN,
    closed: EAnalyticsEvent.CLOSED_FULLSCREEN_MODAL_SCREEN,
    primary: EAnalyticsEvent.CLICKED_FULLSCREEN_MODAL_PRIMARY,
    secondary: EAnalyticsEvent.CLICKED_FULLSCREEN_MODAL_SECONDARY,
  },
  window: {
    opened: EAnalyticsEvent.OPENED_WINDOW_MODAL_SCREEN,
    closed: EAnalyticsEvent.CLOSED_WINDOW_MODAL_SCREEN,
    primary: EAnalyticsEvent.CLICKED_WINDOW_MODAL_PRIMARY,
    secondary: EAnalyticsEvent.CLICKED_WINDOW_MODAL_SECONDARY,
  },
}

/** Reports that the modal was opened. Returns its handlers, which also send analytics events. */
export function useModalEvents(kind: keyof typeof events, modal: ModalProps) {
  const {visible, analytics} = modal
  const modalEvents = events[kind]
  const reportClick = (event: EAnalyticsEvent, label?: string) => reportEvent(event, {...analytics, label})

  const reportOpened = useEffectEvent(() => reportEvent(modalEvents.opened, analytics))
  useEffect(() => {
    if (visible) reportOpened()
  }, [visible])

  return {
    onClose: () => {
      reportEvent(modalEvents.closed, analytics)
      modal.onDismissed?.()
    },
    onPrimaryButtonClick: () => {
      reportClick(modalEvents.primary, modal.primaryButtonText)
      modal.onPrimaryButtonClick?.()
    },
    onSecondaryButtonClick: () => {
      reportClick(modalEvents.secondary, modal.secondaryButtonText)
      modal.onSecondaryButtonClick?.()
    },
  }
}
