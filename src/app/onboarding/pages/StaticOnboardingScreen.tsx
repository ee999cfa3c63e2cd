import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {t} from '#/i18n/translate'

import {StaticContentWrap, StaticDescription, StaticImage} from './StaticContent'

/** An onboarding page with an image and a text, both from the configuration. */
export function StaticOnboardingScreen({name, onboardingType}: OnboardingPageProps) {
  return (
    <OnboardingLayout currentScreen={name} onboardingType={onboardingType} noImageInTitle>
      <StaticContentWrap>
        <StaticImage name={name} onboardingType={onboardingType} />
        <StaticDescription text={t(`onboarding.${name}.description`)} />
      </StaticContentWrap>
    </OnboardingLayout>
  )
}
