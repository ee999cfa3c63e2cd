import {type DiscoveryItem, DiscoveryModalType, EPlatformOnboardingItemName} from '#/core/config/groups/introductions'
import {t} from '#/i18n/translate'
import {NotificationTopicSettingsModal} from '#/notifications/topic-settings/NotificationTopicSettingsModal'
import {PreferredTheme} from '#/settings/display/PreferredTheme'
import {StoredReadingFormat} from '#/settings/display/StoredReadingFormat'
import {DiscoveryModal} from '#/ui/modals/DiscoveryModal'
import type {FullScreenModalProps} from '#/ui/modals/FullScreenModal'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'

import {SettingsModal} from './SettingsModal'

export interface DiscoveryModalProps {
  item: DiscoveryItem
  visible: boolean
  onExplore: () => void
  onSkip: () => void
}

const translate = (key?: string) => (key ? t(key) : undefined)

/** The modal that introduces a feature. Some modals contain the feature's setting. */
export default function DiscoveryModalFactory({item, visible, onExplore, onSkip}: DiscoveryModalProps) {
  const modal: FullScreenModalProps = {
    visible,
    primaryButtonText: translate(item.primaryButtonText),
    secondaryButtonText: translate(item.secondaryButtonText),
    onPrimaryButtonClick: onExplore,
    onSecondaryButtonClick: onSkip,
    onDismissed: onSkip,
  }
  const analytics = {trigger: ModalTrigger.DISCOVERY_FLOW}
  switch (item.type) {
    case DiscoveryModalType.TOPIC_NOTIFICATIONS:
      return <NotificationTopicSettingsModal {...modal} analytics={{...analytics, type: ModalType.NOTIFICATION_TOPIC_SETTINGS}} />
    case DiscoveryModalType.READING_FORMAT:
      return (
        <SettingsModal
          {...modal}
          page={EPlatformOnboardingItemName.READING_FORMAT_SETTINGS}
          analytics={{...analytics, type: ModalType.READING_FORMAT_SETTINGS}}
        >
          <StoredReadingFormat />
        </SettingsModal>
      )
    case DiscoveryModalType.PREFERRED_THEME:
      return (
        <SettingsModal
          {...modal}
          page={EPlatformOnboardingItemName.PREFERRED_THEME_SETTINGS}
          analytics={{...analytics, type: ModalType.PREFERRED_THEME}}
        >
          <PreferredTheme />
        </SettingsModal>
      )
    default:
      return (
        <DiscoveryModal
          {...modal}
          title={translate(item.title)}
          description={translate(item.description)}
          imgPath={item.image}
          imageMaxHeight={item.imageMaxHeight}
          analytics={{...analytics, type: ModalType.SIMPLE}}
        />
      )
  }
}
