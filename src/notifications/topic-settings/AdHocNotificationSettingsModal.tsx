import type {ComponentType} from 'react'

import {t} from '#/i18n/translate'
import type {AdHocModalProps} from '#/ui/modals/ad-hoc-modal-slot'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'

import {NotificationTopicSettingsModal} from './NotificationTopicSettingsModal'

/**
 * Creates the component for `showAdHocModal()`. The modal contains the topics of these categories. Each change of a topic is
 * stored at once, so both buttons only close the modal.
 */
export const AdHocNotificationSettingsModal = (categoryIds: Set<string>): ComponentType<AdHocModalProps> =>
  function TopicsOfCategories({visible, onDismissed}) {
    return (
      <NotificationTopicSettingsModal
        visible={visible}
        onDismissed={onDismissed}
        categoryIds={categoryIds}
        primaryButtonText={t('discovery.setup')}
        secondaryButtonText={t('discovery.skip')}
        onPrimaryButtonClick={onDismissed}
        onSecondaryButtonClick={onDismissed}
        analytics={{type: ModalType.NOTIFICATION_TOPIC_SETTINGS, trigger: ModalTrigger.APP_EVENT_FLOW}}
      />
    )
  }
