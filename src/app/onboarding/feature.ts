import {registerTitleServices} from '#/core/config/title-services'
import type {Feature} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'

import {appNavigationReducer} from './app-navigation-slice'

registerTitleServices({launchOnboardingFlow: async type => (await import('./finish')).launchOnboardingFlow(type)})

export const onboarding: Feature = {
  reducers: {appNavigation: appNavigationReducer},
  screens: {[EAppRouteName.ONBOARDING_NAVIGATOR]: {load: () => import('./OnboardingNavigator')}},
}
