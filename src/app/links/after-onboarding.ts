import {type AppNavigationState, didFinishOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import {getReadyContainer} from '#/core/navigation/container'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'

let pendingLink: (() => void) | undefined

/**
 * Whether the first-launch onboarding is open. In that case its navigator is the root route, whereas tutorials open the same
 * navigator above another screen.
 */
function isFirstLaunchOnboardingOpen() {
  const rootRoute = getReadyContainer()?.getRootState()?.routes[0]
  if (rootRoute) return rootRoute.name === EAppRouteName.ONBOARDING_NAVIGATOR
  // The navigator isn't ready yet. It will open the onboarding if the user hasn't finished it.
  const {appNavigation} = Store.getState<{appNavigation?: AppNavigationState}>() ?? {}
  return !!appNavigation && !didFinishOnboardingFlow({appNavigation})
}

/**
 * Follows a link, or postpones it until the first-launch onboarding is finished. If several links are received during the
 * onboarding, only the last one is followed.
 */
export function followAfterOnboarding(followLink: () => void) {
  if (isFirstLaunchOnboardingOpen()) pendingLink = followLink
  else followLink()
}

export function followPendingLink() {
  const followLink = pendingLink
  pendingLink = undefined
  followLink?.()
}
