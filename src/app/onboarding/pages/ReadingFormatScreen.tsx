import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {StoredReadingFormat} from '#/settings/display/StoredReadingFormat'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {useTokens} from '#/ui/theme/theme-context'

export function ReadingFormatScreen({name, onboardingType}: OnboardingPageProps) {
  const {AlignmentOnboardingDescription} = useTokens()
  useOpeningEvent(EAnalyticsEvent.OPENED_ONBOARDING_READING_FORMAT_SETTINGS)
  return (
    <OnboardingLayout currentScreen={name} onboardingType={onboardingType}>
      <SettingsSection>
        <StoredReadingFormat descriptionAlignment={AlignmentOnboardingDescription} />
      </SettingsSection>
    </OnboardingLayout>
  )
}
