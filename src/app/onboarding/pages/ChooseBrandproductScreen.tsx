import {useEffect, useState} from 'react'

import {OnboardingLayout} from '#/app/onboarding/OnboardingLayout'
import type {OnboardingPageProps} from '#/app/onboarding/pages'
import {getBrandproductByCodeFromCategorySortedMap, getBrandproductsByCategory} from '#/backend/brand-products'
import {updateSelectedBrandproduct} from '#/backend/chosen-brand-product'
import {getBrandproducts} from '#/backend/profile-lists'
import type {Brandproduct} from '#/backend/user/user-info-state'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {AppSetupLogger} from '#/core/logging/typed-loggers'
import {t} from '#/i18n/translate'
import {SelectionList} from '#/ui/list/SelectionList'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {useChoices} from '#/ui/list/use-choices'

type Categories = Map<string, Brandproduct[]>

/** Lets the user select one of the app's newspapers, grouped by category. */
export function ChooseBrandproductScreen({name, onboardingType}: OnboardingPageProps) {
  const categories = getBrandproductsByCategory(useChoices(getBrandproducts))
  const [selectedCode, setSelectedCode] = useState<string>()
  useEffect(() => {
    reportEvent(EAnalyticsEvent.OPENED_ONBOARDING_CHOOSE_BRANDPRODUCT, {screenName: name})
  }, [name])

  return (
    <OnboardingLayout
      currentScreen={name}
      onboardingType={onboardingType}
      disabled={!selectedCode}
      onContinue={() => switchToBrandproduct(categories, selectedCode, name)}
    >
      {[...categories].map(([category, brandproducts]) => (
        <SettingsSection key={category} title={category}>
          <SelectionList
            items={brandproducts.map(({value, description}) => ({key: value, value: description}))}
            selectedIndex={brandproducts.findIndex(({value}) => value === selectedCode)}
            onValueChanged={index => setSelectedCode(brandproducts[index]?.value)}
          />
        </SettingsSection>
      ))}
    </OnboardingLayout>
  )
}

/** Switches to the selected newspaper ("brandproduct"). If this fails, the user stays on this page. */
async function switchToBrandproduct(categories: Categories, code: string | undefined, screenName: string) {
  if (!isInternetAccessible()) {
    alert(t('settings.noInternet.title'), t('noInternet'))
    throw new Error('No internet')
  }
  if (!code) throw new Error('No brandproduct selected')
  const selectedBrandproduct = getBrandproductByCodeFromCategorySortedMap(categories, code)
  if (!selectedBrandproduct) throw new Error('Brandproduct selection logic is not correct')
  reportEvent(EAnalyticsEvent.SET_BRANDPRODUCT, {screenName, selectedBrandproduct})
  if (!(await updateSelectedBrandproduct(selectedBrandproduct))) throw new Error('Failed to switch to the selected title')
  const message = `Selected Brandproduct: ${JSON.stringify(selectedBrandproduct)}`
  AppSetupLogger.info({action: 'BRANDPRODUCT_SELECTED', message})
}
