import {registerTitleServices} from '#/core/config/title-services'
import type {Feature} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'

import {appNavigationSlice} from './app-navigation-slice'

registerTitleServices({launchOnboardingFlow: async type => (await import('./finish')).launchOnboardingFlow(type)})

export const onboarding: Feature = {
  slices: [appNavigationSlice],
  screens: {
    [EAppRouteName.ONBOARDING_NAVIGATOR]: {
      load: () => import('./OnboardingNavigator'),
      isFull: true,
      bottomBar: 'onboarding',
      initialParams: {currentIndex: 0, onboardingType: 'default'},
      options: {gestureEnabled: false},
    },
  },
}
