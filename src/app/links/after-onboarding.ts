import {type AppNavigationState, didFinishOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import {readyContainer} from '#/core/navigation/container'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'

let pendingLink: (() => void) | undefined

/** During the first launch the onboarding is the root route. A tutorial is pushed above the screen that launched it. */
function isFirstStart() {
  const root = readyContainer()?.getRootState()?.routes[0]
  if (root) return root.name === EAppRouteName.ONBOARDING_NAVIGATOR
  const {appNavigation} = Store.getState<{appNavigation?: AppNavigationState}>() ?? {}
  return !!appNavigation && !didFinishOnboardingFlow({appNavigation})
}

/**
 * Links that are received during the first-launch onboarding are followed after it. If there are several, only the last one is
 * followed.
 */
export function followAfterOnboarding(follow: () => void) {
  if (isFirstStart()) pendingLink = follow
  else follow()
}

export function followPendingLink() {
  const follow = pendingLink
  pendingLink = undefined
  follow?.()
}
