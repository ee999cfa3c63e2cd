import {useEffect, useState} from 'react'

import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {getRegions} from '#/backend/profile-lists'
import {changeRegion} from '#/backend/user/user-info-actions'
import type {ProfileValueEntry} from '#/backend/user/user-info-state'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {AppSetupLogger} from '#/core/logging/typed-loggers'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {SelectionList} from '#/ui/list/SelectionList'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {useChoices} from '#/ui/list/use-choices'
import {useTokens} from '#/ui/theme/theme-context'

import {StaticContentWrap, StaticDescription} from './StaticContent'

/** Lets the user select the region whose editions they receive. */
export function ChooseRegionScreen({name, onboardingType}: OnboardingPageProps) {
  const tokens = useTokens()
  const regions = useChoices(getRegions)
  const [selectedRegion, setSelectedRegion] = useState<ProfileValueEntry>()
  const description = t(`onboarding.${name}.description`)
  useEffect(() => {
    reportEvent(EAnalyticsEvent.OPENED_ONBOARDING_CHOOSE_REGION, {screenName: name})
  }, [name])

  return (
    <OnboardingLayout
      currentScreen={name}
      onboardingType={onboardingType}
      disabled={!selectedRegion}
      noBottomPaddingOnTitle={!!description}
      onContinue={async () => selectedRegion && storeRegion(selectedRegion, name)}
    >
      {!!description && (
        <StaticContentWrap>
          <StaticDescription text={description} />
        </StaticContentWrap>
      )}
      <SettingsSection>
        <SelectionList
          aria-label={t(`onboarding.${name}.title`)}
          items={regions.map(({value, description: region}) => ({key: value, value: region}))}
          selectedIndex={regions.findIndex(({value}) => value === selectedRegion?.value)}
          onValueChanged={index => setSelectedRegion(regions[index])}
          itemSeparatorColor={tokens.ColorOnboardingRegionSelectionItemSeparator}
          containerOptions={{useHorizontalPadding: false}}
        />
      </SettingsSection>
    </OnboardingLayout>
  )
}

async function storeRegion(selectedRegion: ProfileValueEntry, screenName: string) {
  reportEvent(EAnalyticsEvent.SET_REGION, {screenName, selectedRegion})
  await Store.dispatch(changeRegion(selectedRegion))
  AppSetupLogger.info({action: 'REGION_SELECTED', message: `Selected Region: ${JSON.stringify(selectedRegion)}`})
}
