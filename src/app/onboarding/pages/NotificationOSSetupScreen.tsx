import {askForNotifications} from '#/app/onboarding/ask-for-notifications'
import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {t} from '#/i18n/translate'

import {StaticContentWrap, StaticDescription, StaticImage} from './StaticContent'

/** Requests the system's permission for notifications, unless the user skips the page. */
export function NotificationOSSetupScreen({name, onboardingType}: OnboardingPageProps) {
  return (
    <OnboardingLayout currentScreen={name} onboardingType={onboardingType} noImageInTitle onContinue={askForNotifications}>
      <StaticContentWrap>
        <StaticImage name={name} onboardingType={onboardingType} />
        <StaticDescription text={t(`onboarding.${name}.description`)} />
      </StaticContentWrap>
    </OnboardingLayout>
  )
}
