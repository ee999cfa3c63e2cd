import {putResolve, select} from 'redux-saga/effects'

import {isSetUp} from '#/app/navigation/initial-route'
import {launchOnboardingFlow} from '#/core/config/title-services'
import {type Feature, hosts} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'
import {provide} from '#/core/seam'
import {stateShared} from '#/core/store/shared-state'
import {onEvery} from '#/core/store/watchers'
import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {appNavigationSlice, didFinishOnboardingFlow, finishedOnboardingFlow} from './app-navigation-slice'
import {hasOnboarding, isTutorial} from './items'

/** The reader may have the application open in several windows of a browser. */
async function followOtherWindows({payload: {before, now}}: ReturnType<typeof stateShared>) {
  const [wasSetUp, isNowSetUp] = [before, now].map(state => isSetUp(state as never))
  if (isNowSetUp && !wasSetUp) (await import('./finish')).leaveFirstStart()
}

/** The application may be ended between the last page's work and the end of the flow. */
function* finishEndedOnboarding() {
  const isFinished: boolean = yield select(didFinishOnboardingFlow)
  if (!isFinished && !hasOnboarding()) yield putResolve(finishedOnboardingFlow())
}

export const onboarding: Feature = {
  slices: [appNavigationSlice],
  *flow() {
    yield onEvery(stateShared, followOtherWindows)
    yield* finishEndedOnboarding()
  },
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
