import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectBrandproductCode} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {EPlatformOnboardingItemName, type OnboardingItem, type OnboardingType} from '#/core/config/groups/introductions'
import {Store} from '#/core/store/store'

import {type AppNavigationState, didFinishOnboardingFlow} from './app-navigation-slice'

export const getOnboardingType = (type: string): OnboardingType | undefined =>
  Object.hasOwn(config.onboarding.types, type) ? config.onboarding.types[type] : undefined

/** Returns the pages of an onboarding flow. The page for selecting a newspaper is omitted when one has been selected. */
function getOnboardingItems(type = 'default'): OnboardingItem[] {
  const items = getOnboardingType(type)?.items ?? []
  const isTitleSelected = hasSelectedTitle()
  return items.filter(({name}) => !isTitleSelected || name !== EPlatformOnboardingItemName.BRANDPRODUCT_SELECTION)
}

function hasSelectedTitle() {
  const state = Store.getState<WithUserInfo & {appNavigation: AppNavigationState}>()
  if (!state) return false
  // Apps with a single newspaper store no selection. If a selection page is configured, it is displayed until the onboarding is
  // finished.
  return config.brandproduct.multiTitleApp ? !!selectBrandproductCode(state) : didFinishOnboardingFlow(state)
}

export const getOnboardingItem = (name: string, type = 'default') =>
  getOnboardingType(type)?.items.find(item => item.name === name)
export const getOnboardingItemNames = (type = 'default') => getOnboardingItems(type).map(({name}) => name)
/**
 * Whether the type names a tutorial. Tutorials are onboarding flows that can be opened at any time, unlike the first-launch
 * onboarding (`default`).
 */
export const isTutorial = (type: unknown) => typeof type === 'string' && type !== 'default' && hasOnboarding(type)
export const hasOnboarding = (type = 'default') => getOnboardingItems(type).length > 0

export const isSkippable = (type: string, item: OnboardingItem | undefined, position: 'top' | 'bottom') => {
  const typeConfig = getOnboardingType(type)
  if (typeConfig?.skipPosition !== position) return false
  return item?.skippable ?? typeConfig.skippable ?? false
}

export const hasSkipButton = (type: string, item: OnboardingItem | undefined) =>
  isSkippable(type, item, 'top') || isSkippable(type, item, 'bottom')

export const shouldShowTitle = (type: string, item: OnboardingItem | undefined) => {
  const typeConfig = getOnboardingType(type)
  return !!typeConfig && (item?.showTitle ?? typeConfig.showTitle ?? false)
}
