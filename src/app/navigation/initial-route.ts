import {type AppNavigationState, didFinishOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import {getOnboardingItem, hasOnboarding, hasSkipButton} from '#/app/onboarding/items'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectBrandproductCode, selectRegionCode} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'
import {getDefaultNavigator} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'

type State = WithUserInfo & {appNavigation: AppNavigationState}

const {BRANDPRODUCT_SELECTION, REGION_SELECTION} = EPlatformOnboardingItemName

/**
 * Whether the user still has to select a newspaper or a region. If no onboarding page offers that selection, it doesn't count as
 * missing, because otherwise every launch would start with the onboarding.
 */
const isSelectionMissing = (selectedCode: string, page: EPlatformOnboardingItemName) => !selectedCode && !!getOnboardingItem(page)

/**
 * Whether the user has finished the onboarding, and has a newspaper and a region. The publisher may have withdrawn the region since.
 */
export function isSetUp(state: State) {
  if (!didFinishOnboardingFlow(state)) return false
  // In an app with a single newspaper, users without a region may have skipped that page. They aren't asked again.
  if (!config.brandproduct.multiTitleApp && hasSkipButton('default', getOnboardingItem(REGION_SELECTION))) return true
  const isTitleMissing = isSelectionMissing(selectBrandproductCode(state), BRANDPRODUCT_SELECTION)
  const isRegionMissing = isSelectionMissing(selectRegionCode(state), REGION_SELECTION)
  return !isTitleMissing && !isRegionMissing
}

export function getInitialRoute() {
  const state = Store.getState<State>()
  const needsOnboarding = !state || (!isSetUp(state) && hasOnboarding())
  return needsOnboarding ? EAppRouteName.ONBOARDING_NAVIGATOR : getDefaultNavigator()
}
