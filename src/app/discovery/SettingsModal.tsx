import {ScrollView} from 'react-native'

import type {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'
import {t} from '#/i18n/translate'
import {FullScreenModal, type FullScreenModalProps} from '#/ui/modals/FullScreenModal'
import type {ModalAnalytics} from '#/ui/modals/modal-analytics'
import {ContentWrap, LimitedWidthWrap} from '#/ui/modals/modal-wraps'
import {ModalTitle} from '#/ui/modals/ModalTitle'

interface Props extends FullScreenModalProps {
  /** The onboarding page that contains the same setting. Its title is reused for the modal. */
  page: EPlatformOnboardingItemName
  analytics: ModalAnalytics
}

/** A full-screen modal that contains a setting. */
export const SettingsModal = ({page, analytics, children, ...modal}: Props) => (
  <FullScreenModal {...modal} borderedFooter analytics={{...analytics, title: t(`onboarding.${page}.title`)}}>
    <ContentWrap>
      <ScrollView>
        <ModalTitle item={{name: page}} />
        <LimitedWidthWrap>{children}</LimitedWidthWrap>
      </ScrollView>
    </ContentWrap>
  </FullScreenModal>
)
