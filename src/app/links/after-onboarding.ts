import {type AppNavigationState, didFinishOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import {readyContainer} from '#/core/navigation/container'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'

let waiting: (() => void) | undefined

/** The first start's onboarding stands at the root; a tutorial lies above the screen that it was opened from. */
function isFirstStart() {
  const root = readyContainer()?.getRootState()?.routes[0]
  if (root) return root.name === EAppRouteName.ONBOARDING_NAVIGATOR
  const {appNavigation} = Store.getState<{appNavigation?: AppNavigationState}>() ?? {}
  return !!appNavigation && !didFinishOnboardingFlow({appNavigation})
}

/** A link that comes before the onboarding is done leads on afterwards; of several the last one counts. */
export function afterOnboarding(follow: () => void) {
  if (isFirstStart()) waiting = follow
  else follow()
}

export function followWaitingLink() {
  const follow = waiting
  waiting = undefined
  follow?.()
}
