import {ScrollView} from 'react-native'
import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'
import {selectDeviceSettingsPushNotificationsEnabled} from '#/core/settings/push-notification-state'
import {t} from '#/i18n/translate'
import {FullScreenModal, type FullScreenModalProps} from '#/ui/modals/FullScreenModal'
import type {ModalAnalytics} from '#/ui/modals/modal-analytics'
import {ContentWrap, LimitedWidthWrap} from '#/ui/modals/modal-wraps'
import {ModalTitle} from '#/ui/modals/ModalTitle'

import {PushNotificationSettings} from './PushNotificationSettings'

interface Props extends FullScreenModalProps {
  categoryIds?: Set<string>
  analytics: ModalAnalytics
}

const PAGE_NAME = EPlatformOnboardingItemName.NOTIFICATION_SETTINGS

/**
 * The topic settings in a modal, with the title and the image of the onboarding page for notifications. When it opens, the
 * publisher's default topics are enabled, unless the user has already selected topics themselves. Analytics events contain
 * "Discovery" as the name of the screen.
 */
export function NotificationTopicSettingsModal({categoryIds, analytics, ...modalProps}: Props) {
  const isPermitted = useSelector(selectDeviceSettingsPushNotificationsEnabled)
  const onboardingPage = config.onboarding.types.default.items.find(({name}) => name === PAGE_NAME) ?? {name: PAGE_NAME}
  const title = t(`onboarding.${PAGE_NAME}.title`)
  return (
    <FullScreenModal {...modalProps} borderedFooter primaryDisabled={!isPermitted} analytics={{...analytics, title}}>
      <ContentWrap>
        <ScrollView>
          <ModalTitle item={onboardingPage} />
          <LimitedWidthWrap>
            <PushNotificationSettings forceEnableDefaults currentRoute="Discovery" categoryIds={categoryIds} />
          </LimitedWidthWrap>
        </ScrollView>
      </ContentWrap>
    </FullScreenModal>
  )
}
