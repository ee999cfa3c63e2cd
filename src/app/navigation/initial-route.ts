import {type AppNavigationState, didFinishOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectBrandproductCode, selectRegionCode} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {getDefaultNavigator} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'

type State = WithUserInfo & {appNavigation: AppNavigationState}

/** The onboarding is finished and, where readers choose among titles, title and region are chosen. */
export const isSetUp = (state: State) =>
  didFinishOnboardingFlow(state) &&
  (!config.brandproduct.multiTitleApp || Boolean(selectBrandproductCode(state) && selectRegionCode(state)))

export function getInitialRoute() {
  const state = Store.getState<State>()
  return state && isSetUp(state) ? getDefaultNavigator() : EAppRouteName.ONBOARDING_NAVIGATOR
}
