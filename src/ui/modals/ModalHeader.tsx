import type {ReactNode} from 'react'

import {EAnalyticsEvent} from '#/analytics/events'
import {AnalyticsBaseManager} from '#/analytics/hub'
import {ICON_SIZE} from '#/core/constants'
import {t} from '#/i18n/translate'
import {CircularIconButton} from '#/ui/buttons/CircularIconButton'
import {SectionCloseIcon} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import type {ModalAnalytics} from './modal-analytics'

type Props = {
  customHeader?: ReactNode
  closeButton?: boolean
  onDismissed?: () => void
  analytics?: ModalAnalytics
}

/** The owner's own header, else a close button where one is wanted and does something. */
export function ModalHeader({customHeader, closeButton, onDismissed, analytics}: Props) {
  if (customHeader) return customHeader
  if (!closeButton || !onDismissed) return null
  const close = () => {
    AnalyticsBaseManager.receivedEvent(EAnalyticsEvent.CLICKED_FULLSCREEN_MODAL_CLOSED, analytics)
    onDismissed()
  }
  return <ModalCloseHeader onDismissed={close} />
}

export function ModalCloseHeader({onDismissed}: {onDismissed?: () => void}) {
  const tokens = useTokens()
  const styles = useStyles()
  return (
    <CircularIconButton
      aria-label={t('errors.alerts.close')}
      icon={<SectionCloseIcon color={tokens.ColorCloseButtonIconColor} />}
      color={tokens.ColorCloseButtonBackgroundColor}
      onPress={onDismissed}
      style={styles.close}
    />
  )
}

const useStyles = makeStyles(({margins}) => ({
  close: {width: ICON_SIZE, height: ICON_SIZE, alignSelf: 'flex-end', marginTop: margins.m, marginRight: margins.m},
}))
