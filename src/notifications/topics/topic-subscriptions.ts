import {cancelled, put} from 'redux-saga/effects'

import {
  type debounceNotificationTopicSubscriptions,
  onPushNotificationsSubscriptionResponse,
  selectDeviceSettingsPushNotificationsEnabled,
  selectSubscribedPushNotificationTopics,
  setServerSyncNeededPushNotificationTopics,
  type WithPushNotification,
} from '#/core/settings/push-notification-state'
import {delayInForeground} from '#/core/store/foreground-delay'
import {typedCall, typedSelect} from '#/core/store/typed-effects'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import {reportTopics} from '#/notifications/service/set-up'

import {subscribeToTopic, unsubscribeFromTopic} from './firebase-topics'

const DEBOUNCE_MILLIS = 500

type Request = ReturnType<typeof debounceNotificationTopicSubscriptions>

let pendingRequest: Request['payload'] | undefined

/** Whether a change of topics hasn't been sent to the push services yet. */
export const isTopicSubscriptionPending = () => !!pendingRequest

/**
 * Sends the selected topics to the push services when the user has stopped toggling them. Each change cancels this saga and
 * starts it again.
 */
export function* debounceNotificationTopicSubscriptionsFunc({payload}: Request) {
  // Only the cancelled request contains the previous names of topics that the publisher has renamed.
  const removedTopics = new Set([...(pendingRequest?.unsubscribeTopics ?? []), ...payload.unsubscribeTopics])
  const unsubscribeTopics = [...removedTopics].filter(topic => !payload.subscribeTopics.includes(topic))
  const request = {...payload, unsubscribeTopics}
  pendingRequest = request
  try {
    yield delayInForeground(DEBOUNCE_MILLIS)
    yield* handleNotificationTopicSubscriptions(request)
  } finally {
    const isCancelled: boolean = yield cancelled()
    if (!isCancelled) pendingRequest = undefined
  }
}

const changeAll = (changeTopic: (topic: string) => Promise<boolean>, topics: string[]) =>
  Promise.all(topics.map(async topic => ({topic, succeeded: await changeTopic(topic)})))

function* handleNotificationTopicSubscriptions({subscribeTopics, unsubscribeTopics, isOnboarding}: Request['payload']) {
  const storedTopics = yield* typedSelect(selectSubscribedPushNotificationTopics)
  const subscribeResults = yield* typedCall(changeAll, subscribeToTopic, subscribeTopics)
  const unsubscribeResults = yield* typedCall(changeAll, unsubscribeFromTopic, unsubscribeTopics)
  // CleverPush replaces its whole list of topics, so there is no separate call for `unsubscribeTopics`.
  const hasSecondProviderAccepted = yield* typedCall(CleverPushService.subscribeToTopics, subscribeTopics)

  const failedResults = [...subscribeResults, ...unsubscribeResults].filter(({succeeded}) => !succeeded)
  const hasFailed = !hasSecondProviderAccepted || failedResults.length > 0
  yield put(onPushNotificationsSubscriptionResponse(hasFailed))

  const state = yield* typedSelect((wholeState: WithPushNotification) => wholeState)
  // The onboarding requests the permission after the topics have been selected.
  const isPermissionExpected = isOnboarding || selectDeviceSettingsPushNotificationsEnabled(state)
  // If notifications aren't allowed, failures of topics that weren't selected before don't require another attempt.
  const isRetryNeeded = ({topic}: {topic: string}) => isPermissionExpected || storedTopics.includes(topic)
  const isSyncNeeded = !hasSecondProviderAccepted || failedResults.some(isRetryNeeded)
  if (isSyncNeeded) yield put(setServerSyncNeededPushNotificationTopics(true))
  // The topics that the device is subscribed to now. If a change has failed, the topic keeps its previous state.
  const subscribedTopics = [
    ...subscribeResults.filter(({topic, succeeded}) => succeeded || storedTopics.includes(topic)),
    ...unsubscribeResults.filter(({topic, succeeded}) => !succeeded && storedTopics.includes(topic)),
  ]
  reportTopics(
    state,
    subscribedTopics.map(({topic}) => topic),
  )
}
