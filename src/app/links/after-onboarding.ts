import {type AppNavigationState, didFinishOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import {readyContainer} from '#/core/navigation/container'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'

let pendingLink: (() => void) | undefined

/**
 * Whether the first-launch onboarding is open. In that case its navigator is the root route, whereas tutorials open the same
 * navigator above another screen.
 */
function isFirstStart() {
  const root = readyContainer()?.getRootState()?.routes[0]
  if (root) return root.name === EAppRouteName.ONBOARDING_NAVIGATOR
  const {appNavigation} = Store.getState<{appNavigation?: AppNavigationState}>() ?? {}
  return !!appNavigation && !didFinishOnboardingFlow({appNavigation})
}

/**
 * Follows a link, or postpones it until the first-launch onboarding is finished. If several links are received during the
 * onboarding, only the last one is followed.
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
