import {launchOnboardingFlow} from '#/core/config/title-services'
import {type Feature, hosts} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'
import {provide} from '#/core/seam'
import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {appNavigationSlice} from './app-navigation-slice'
import {isTutorial} from './items'

export const onboarding: Feature = {
  slices: [appNavigationSlice],
  provides: [
    provide(launchOnboardingFlow, async type => (await import('./finish')).launchOnboardingFlow(type)),
    provide(
      hosts,
      loadedWhenDrawn(() => import('./NotificationSetUp')),
    ),
  ],
  screens: {
    [EAppRouteName.ONBOARDING_NAVIGATOR]: {
      load: () => import('./OnboardingNavigator'),
      isFull: true,
      bottomBar: 'onboarding',
      opensByLink: ({onboardingType}) => isTutorial(onboardingType),
      initialParams: {currentIndex: 0, onboardingType: 'default'},
      options: {gestureEnabled: false},
    },
  },
}
