import {all, call, put, putResolve, take} from 'redux-saga/effects'

import {createUnchangedCheck} from '#/backend/request-scope'
import {config} from '#/core/config/config'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {remoteConfigDidFetch} from '#/core/remote-config/remote-config-state'
import * as pushSettings from '#/core/settings/push-notification-state'
import {typedCall, typedSelect} from '#/core/store/typed-effects'
import {onLatest} from '#/core/store/watchers'
import {LocalyticsService} from '#/notifications/other-services/marketing-sdk'

import {subscribeToTopic} from './firebase-topics'
import {migrateTopics} from './migrate-topics'
import {getAllPushNotificationTopics, getDefaultEnabledNotificationTopics, getPushNotificationTopics} from './remote-topics'
import {debounceNotificationTopicSubscriptionsFunc, isTopicSubscriptionPending} from './topic-subscriptions'

/** Keeps the topics at the push services in sync with the user's selection. */
export function* topicFlows() {
  yield all([
    onLatest(
      pushSettings.setDeviceSettingsPushNotificationSubscriptionsEnabled,
      setDeviceSettingsPushNotificationSubscriptionsEnabledFunc,
    ),
    onLatest(pushSettings.serverSyncPushNotification, serverSyncPushNotificationTopicsFunc),
    onLatest(pushSettings.setPushNotificationTopicSubscriptions, setSubscribedTopicsFunc),
    // Like the previous action, but the reducer also stores that the user has selected topics themselves.
    onLatest(pushSettings.userConfiguredPushNotificationTopics, setSubscribedTopicsFunc),
    onLatest(pushSettings.debounceNotificationTopicSubscriptions, debounceNotificationTopicSubscriptionsFunc),
    onLatest(remoteConfigDidFetch, onRemoteConfigChange),
    onLatest(pushSettings.subscribeAlwaysOnTopics, subscribeAlwaysOnTopicsFunc),
  ])
}

type PermissionChange = ReturnType<typeof pushSettings.setDeviceSettingsPushNotificationSubscriptionsEnabled>

/**
 * Handles a change of the permission for notifications. If it was granted, subscribes to the selected topics or, if the user has
 * never selected any, to the default topics.
 */
function* setDeviceSettingsPushNotificationSubscriptionsEnabledFunc({payload}: PermissionChange) {
  const {enabled, isOnboarding} = payload
  const wasEnabled = yield* typedSelect(pushSettings.selectDeviceSettingsPushNotificationsEnabled)
  const hasChanged = enabled !== wasEnabled
  // On Android, `wasEnabled` is true from the start, but the onboarding still has to subscribe to the default topics.
  if (!hasChanged && !isOnboarding) return
  yield putResolve(pushSettings.saveDeviceSettingsPushNotificationSubscriptionsEnabled(enabled))
  // A new subscription would cancel a change of topics that is about to be sent.
  if (!enabled || isTopicSubscriptionPending()) return

  const selectedTopics = yield* typedSelect(pushSettings.selectSubscribedPushNotificationTopics)
  const hasSelected = yield* typedSelect(pushSettings.selectHasConfiguredPushTopics)
  const topics: string[] =
    selectedTopics.length || hasSelected ? selectedTopics : yield* typedCall(getDefaultEnabledNotificationTopics)
  if (!isTopicSubscriptionPending()) yield* setSubscribedTopicsFunc({payload: {topics}})
}

/**
 * Subscribes to the given topics and unsubscribes from all others. If notifications aren't allowed, `topics` may be empty. The
 * stored selection is kept then, so that it applies again as soon as the user allows notifications. The onboarding always stores
 * the selection, because it requests the permission later.
 */
function* setSubscribedTopicsFunc({payload}: {payload: {topics: string[]; isOnboarding?: boolean}}) {
  const {topics, isOnboarding = false} = payload
  const isPermitted = yield* typedSelect(pushSettings.selectDeviceSettingsPushNotificationsEnabled)
  if (isPermitted || isOnboarding) yield putResolve(pushSettings.saveSubscribedPushNotificationTopics(topics))
  const allTopics = yield* typedCall(getAllPushNotificationTopics)
  LocalyticsService.setProfileAttributes(topics, config.localytics?.userProfileAttributes?.notification)
  const unsubscribeTopics = allTopics.filter(topic => !topics.includes(topic))
  yield put(pushSettings.debounceNotificationTopicSubscriptions({subscribeTopics: topics, unsubscribeTopics, isOnboarding}))
}

function* serverSyncPushNotificationTopicsFunc() {
  const isPermitted = yield* typedSelect(pushSettings.selectDeviceSettingsPushNotificationsEnabled)
  const selectedTopics = yield* typedSelect(pushSettings.selectSubscribedPushNotificationTopics)
  const isSameNewspaper = createUnchangedCheck('newspaper')
  yield put(pushSettings.setPushNotificationTopicSubscriptions({topics: isPermitted ? selectedTopics : []}))
  // The payload is true if a push service couldn't change a topic.
  const {payload: hasFailed}: ReturnType<typeof pushSettings.onPushNotificationsSubscriptionResponse> = yield take(
    pushSettings.onPushNotificationsSubscriptionResponse,
  )
  // If the user has switched to another newspaper meanwhile, the "sync needed" flag stays set, because the topics for that
  // newspaper haven't been sent yet.
  if (isSameNewspaper()) yield put(pushSettings.setServerSyncNeededPushNotificationTopics(hasFailed))
}

/** The publisher may have renamed or removed topics. Updates the subscriptions accordingly. */
function* onRemoteConfigChange() {
  // Topics that are only missing because of a typing error must stay selected.
  if (!(yield* typedCall(RemoteConfigService.areTopicsValid))) return
  const topics = yield* typedCall(getPushNotificationTopics)
  const selectedTopics = yield* typedSelect(pushSettings.selectSubscribedPushNotificationTopics)
  const {migratedTopics, removedTopics} = migrateTopics(selectedTopics, topics)
  const isPermitted = yield* typedSelect(pushSettings.selectDeviceSettingsPushNotificationsEnabled)
  // Without the permission, the stored selection stays as it is. It is migrated again each time the configuration is fetched.
  if (isPermitted) yield putResolve(pushSettings.saveSubscribedPushNotificationTopics(migratedTopics))
  const changes = {subscribeTopics: migratedTopics, unsubscribeTopics: removedTopics, isOnboarding: false}
  yield put(pushSettings.debounceNotificationTopicSubscriptions(changes))
}

/** Subscribes to the topics that every installation receives. The publisher uses them for silent messages. */
function* subscribeAlwaysOnTopicsFunc() {
  const subscribedTopics = yield* typedSelect(pushSettings.selectSubscribedAlwaysOnTopics)
  const missingTopics = config.notifications.alwaysOnTopics.filter(topic => !subscribedTopics.includes(topic))
  const results: boolean[] = yield all(missingTopics.map(topic => call(subscribeToTopic, topic)))
  yield put(
    pushSettings.setSubscribedAlwaysOnTopics([...subscribedTopics, ...missingTopics.filter((_, index) => results[index])]),
  )
}
