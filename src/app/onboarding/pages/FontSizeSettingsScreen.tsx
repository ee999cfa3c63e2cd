import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {t} from '#/i18n/translate'
import {FontSlider} from '#/settings/display/FontSlider'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {SettingsSection} from '#/ui/list/SettingsSection'

export function FontSizeSettingsScreen({name, onboardingType}: OnboardingPageProps) {
  useOpeningEvent(EAnalyticsEvent.OPENED_ONBOARDING_FONT_SIZE_SETTINGS)
  return (
    <OnboardingLayout currentScreen={name} onboardingType={onboardingType}>
      <SettingsSection>
        <FontSlider showPreview description={t(`onboarding.${name}.description`, {defaultValue: ''})} />
      </SettingsSection>
    </OnboardingLayout>
  )
}
