import {t} from '#/i18n/translate'

import {showAdHocModal, type AdHocModalProps} from './ad-hoc-modal-slot'
import {DiscoveryModal} from './DiscoveryModal'
import {ModalTrigger, ModalType} from './modal-analytics'
import {createNotificationTopicsModal} from './notification-topics-modal'

const NEXT_MODAL_DELAY_MILLIS = 100
const analytics = {type: ModalType.CARD_LIST_1_CONTENT_VIEW_APP_EVENT, trigger: ModalTrigger.APP_EVENT_FLOW}

const NEWSLETTER_CATEGORY = 'cardList1Notifications'

const showTopicsModal = () => {
  const displayedCategories = new Set([NEWSLETTER_CATEGORY])
  const modal = createNotificationTopicsModal(displayedCategories)
  if (!modal) return
  showAdHocModal(modal, {
    modalIdentifier: ModalType.NOTIFICATION_TOPIC_SETTINGS,
    modalTrigger: ModalTrigger.APP_EVENT_FLOW,
  })
}

/** Suggests to users who have read a newsletter that they turn on notifications. */
export function CardList1ContentViewAppEventModal({visible, onDismissed}: AdHocModalProps) {
  return (
    <DiscoveryModal
      visible={visible}
      onDismissed={onDismissed}
      analytics={analytics}
      imgPath="cardList1ContentViewModalImage.png"
      title={t('appEvent.cardList1ContentView.modalTitle')}
      description={t('appEvent.cardList1ContentView.modalDescription')}
      primaryButtonText={t('appEvent.cardList1ContentView.modalPrimaryButton')}
      secondaryButtonText={t('appEvent.cardList1ContentView.modalSecondaryButton')}
      onPrimaryButtonClick={() => {
        onDismissed()
        setTimeout(showTopicsModal, NEXT_MODAL_DELAY_MILLIS)
      }}
      onSecondaryButtonClick={onDismissed}
    />
  )
}
