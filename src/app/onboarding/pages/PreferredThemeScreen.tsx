import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {PreferredTheme} from '#/settings/display/PreferredTheme'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {SettingsSection} from '#/ui/list/SettingsSection'

export function PreferredThemeScreen({name, onboardingType}: OnboardingPageProps) {
  useOpeningEvent(EAnalyticsEvent.OPENED_ONBOARDING_PREFERRED_THEME_SETTINGS)
  return (
    <OnboardingLayout currentScreen={name} onboardingType={onboardingType}>
      <SettingsSection>
        <PreferredTheme />
      </SettingsSection>
    </OnboardingLayout>
  )
}
