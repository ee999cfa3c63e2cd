import {type AppNavigationState, didFinishOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectBrandproductCode, selectRegionCode} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {getDefaultNavigator} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'

/** The onboarding until it is finished and, where readers choose among titles, until title and region are chosen. */
export function getInitialRoute() {
  const state = Store.getState<WithUserInfo & {appNavigation: AppNavigationState}>()
  if (!state || !didFinishOnboardingFlow(state)) return EAppRouteName.ONBOARDING_NAVIGATOR
  const isChosen = !config.brandproduct.multiTitleApp || (selectBrandproductCode(state) && selectRegionCode(state))
  return isChosen ? getDefaultNavigator() : EAppRouteName.ONBOARDING_NAVIGATOR
}
