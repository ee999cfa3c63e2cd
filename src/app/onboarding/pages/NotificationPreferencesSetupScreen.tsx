import {applyNotificationChoice} from '#/app/onboarding/ask-for-notifications'
import {getOnboardingItem} from '#/app/onboarding/items'
import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {t} from '#/i18n/translate'
import {PushNotificationSettings} from '#/notifications/topic-settings/PushNotificationSettings'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'

import {StaticContentWrap, StaticDescription} from './StaticContent'

/** Lets the user choose notification topics and requests the system's permission. */
export function NotificationPreferencesSetupScreen({name, onboardingType}: OnboardingPageProps) {
  useOpeningEvent(EAnalyticsEvent.OPENED_ONBOARDING_NOTIFICATIONS_SETUP)
  const description = t(`onboarding.${name}.description`, {defaultValue: ''})
  return (
    <OnboardingLayout
      currentScreen={name}
      onboardingType={onboardingType}
      noBottomPaddingOnTitle={!!description}
      onContinue={applyNotificationChoice}
      // Skips only the choice of topics. The system's permission is still requested.
      onSkip={applyNotificationChoice}
    >
      {!!description && (
        <StaticContentWrap>
          <StaticDescription text={description} />
        </StaticContentWrap>
      )}
      <PushNotificationSettings
        isOnboarding
        allowDisabledPermissions
        requestPermissionOnMount={getOnboardingItem(name, onboardingType)?.requestPermissionOnOpen}
      />
    </OnboardingLayout>
  )
}
