import {type AppNavigationState, didFinishOnboardingFlow} from '#/app/onboarding/app-navigation-slice'
import {config} from '#/core/config/config'
import {
  selectServerSyncNeededPushNotificationTopics,
  serverSyncPushNotification,
  type WithPushNotification,
} from '#/core/settings/push-notification-state'
import {Store} from '#/core/store/store'

/** Sends the user's topics to the push services. If the onboarding asks for topics, nothing is sent before it is finished. */
export async function syncPushTopics() {
  const {isEnabled, isPartOfAppOnboarding} = config.topicBasedPushNotification
  const state = Store.getState<WithPushNotification & {appNavigation: AppNavigationState}>()
  if (!isEnabled || !state || !selectServerSyncNeededPushNotificationTopics(state)) return
  if (isPartOfAppOnboarding && !didFinishOnboardingFlow(state)) return
  await Store.dispatch(serverSyncPushNotification())
}
