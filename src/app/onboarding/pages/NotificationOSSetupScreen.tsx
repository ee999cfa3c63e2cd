import {askForNotifications} from '#/app/onboarding/ask-for-notifications'
import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {t} from '#/i18n/translate'

import {StaticContentWrap, StaticDescription, StaticPicture} from './StaticContent'

/** Asks for the system's permission to send notifications; who skips isn't asked. */
export function NotificationOSSetupScreen({name, onboardingType}: OnboardingPageProps) {
  return (
    <OnboardingLayout currentScreen={name} onboardingType={onboardingType} noImageInTitle onContinue={askForNotifications}>
      <StaticContentWrap>
        <StaticPicture name={name} onboardingType={onboardingType} />
        <StaticDescription text={t(`onboarding.${name}.description`)} />
      </StaticContentWrap>
    </OnboardingLayout>
  )
}
