import {call, delay, put, select} from 'redux-saga/effects'

import {
  type debounceNotificationTopicSubscriptions,
  onPushNotificationsSubscriptionResponse,
  selectDeviceSettingsPushNotificationsEnabled,
  selectSubscribedPushNotificationTopics,
  setServerSyncNeededPushNotificationTopics,
  type WithPushNotification,
} from '#/core/settings/push-notification-state'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import {reportTopics} from '#/notifications/service/set-up'

import {subscribeToTopic, unsubscribeFromTopic} from './firebase-topics'

const PAUSE = 500

let isPending = false

/** Whether a change of topics hasn't been sent to the push services yet. */
export const isTopicSubscriptionPending = () => isPending

type Request = ReturnType<typeof debounceNotificationTopicSubscriptions>

/** Sends the selected topics to the push services when the user has stopped toggling them. */
export function* debounceNotificationTopicSubscriptionsFunc({payload}: Request) {
  isPending = true
  try {
    yield delay(PAUSE)
    yield* handleNotificationTopicSubscriptions(payload)
  } finally {
    isPending = false
  }
}

const changeAll = (change: (topic: string) => Promise<boolean>, topics: string[]) =>
  Promise.all(topics.map(async topic => ({topic, succeeded: await change(topic)})))
type Outcomes = Awaited<ReturnType<typeof changeAll>>

function* handleNotificationTopicSubscriptions({subscribeTopics, unsubscribeTopics, isOnboarding}: Request['payload']) {
  const stored: string[] = yield select(selectSubscribedPushNotificationTopics)
  const subscribed: Outcomes = yield call(changeAll, subscribeToTopic, subscribeTopics)
  const unsubscribed: Outcomes = yield call(changeAll, unsubscribeFromTopic, unsubscribeTopics)
  const hasSecondProvider: boolean = yield call(CleverPushService.subscribeToTopics, subscribeTopics)

  const failed = [...subscribed, ...unsubscribed].filter(({succeeded}) => !succeeded)
  const hasStoredFailure = failed.some(({topic}) => stored.includes(topic))
  const hasFailed = !hasSecondProvider || failed.length > 0
  yield put(onPushNotificationsSubscriptionResponse(hasFailed))

  const state: WithPushNotification = yield select()
  const isRelevant = isOnboarding || selectDeviceSettingsPushNotificationsEnabled(state)
  if (isRelevant ? hasFailed : hasStoredFailure || !hasSecondProvider) {
    yield put(setServerSyncNeededPushNotificationTopics(true))
  }
  // The topics that the device is subscribed to now. If a change has failed, the topic keeps its previous state.
  const received = [
    ...subscribed.filter(({topic, succeeded}) => succeeded || stored.includes(topic)),
    ...unsubscribed.filter(({topic, succeeded}) => !succeeded && stored.includes(topic)),
  ]
  reportTopics(
    state,
    received.map(({topic}) => topic),
  )
}
