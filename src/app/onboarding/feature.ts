import {putResolve} from 'redux-saga/effects'

import {isSetUp} from '#/app/navigation/initial-route'
import {launchOnboardingFlow} from '#/core/config/title-services'
import {provide} from '#/core/extension-points'
import {type Feature, globalComponents} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'
import {stateChangedInOtherWindow} from '#/core/store/shared-state'
import {typedSelect} from '#/core/store/typed-effects'
import {onEvery} from '#/core/store/watchers'
import {lazyComponent} from '#/ui/navigation/lazy-component'

import {appNavigationSlice, didFinishOnboardingFlow, finishedOnboardingFlow} from './app-navigation-slice'
import {hasOnboarding, isTutorial} from './items'

/** Closes the first-launch onboarding in this browser window if the user has completed it in another one. */
async function closeIfCompletedInOtherWindow({
  payload: {fileBefore: previousState, fileNow: currentState},
}: ReturnType<typeof stateChangedInOtherWindow>) {
  const [wasSetUp, isNowSetUp] = [previousState, currentState].map(state => isSetUp(state as never))
  if (isNowSetUp && !wasSetUp) (await import('./finish')).closeFirstLaunchOnboarding()
}

/**
 * Marks the onboarding as finished if it has no pages left: the process may have been killed after the user had completed the
 * last page.
 */
function* finishOnboardingWithoutPages() {
  const isFinished = yield* typedSelect(didFinishOnboardingFlow)
  if (!isFinished && !hasOnboarding()) yield putResolve(finishedOnboardingFlow())
}

export const onboarding: Feature = {
  slices: [appNavigationSlice],
  *flow() {
    yield onEvery(stateChangedInOtherWindow, closeIfCompletedInOtherWindow)
    yield* finishOnboardingWithoutPages()
  },
  provides: [
    provide(launchOnboardingFlow, async type => (await import('./finish')).launchOnboardingFlow(type)),
    provide(
      globalComponents,
      lazyComponent(() => import('./NotificationSetUp')),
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
