import {createAction, createReducer} from '@reduxjs/toolkit'

import {config} from '#/core/config/config'
import {isAndroid} from '#/core/device/device-info'
import {reset} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

interface PushNotificationState {
  /** Topics that the user has selected. */
  subscribedTopics: string[]
  /** Whether the selected topics still have to be sent to the push providers. */
  serverSyncNeeded: boolean
  /** Whether the system allowed notifications at the last check. */
  deviceSettingsPushNotificationsEnabled: boolean
  subscribedAlwaysOnTopics: string[]
  /** Whether the user has changed the topics. */
  hasConfiguredPushTopics: boolean
}

export interface WithPushNotification {
  pushNotification: PushNotificationState
}

interface TopicChoice {
  topics: string[]
  isOnboarding?: boolean
}

export const setDeviceSettingsPushNotificationSubscriptionsEnabled = createAction<{enabled: boolean; isOnboarding?: boolean}>(
  'SET_DEVICE_SETTINGS_PUSH_NOTIFICATION_SUBSCRIPTIONS',
)
export const setPushNotificationTopicSubscriptions = createAction<TopicChoice>('SET_PUSH_NOTIFICATION_TOPIC_SUBSCRIPTIONS')
export const userConfiguredPushNotificationTopics = createAction<TopicChoice>('USER_CONFIGURED_PUSH_NOTIFICATION_TOPICS')
export const serverSyncPushNotification = createAction('SERVER_SYNC_PUSH_NOTIFICATION')
export const saveSubscribedPushNotificationTopics = createAction<string[]>('SAVE_SUBSCRIBED_PUSH_NOTIFICATION_TOPICS')
export const saveDeviceSettingsPushNotificationSubscriptionsEnabled = createAction<boolean>(
  'SAVE_DEVICE_SETTINGS_PUSH_NOTIFICATION_SUBSCRIPTIONS',
)
export const setServerSyncNeededPushNotificationTopics = createAction<boolean>('SET_SERVER_SYNC_NEEDED_PUSH_NOTIFICATION_TOPICS')
export const debounceNotificationTopicSubscriptions = createAction<{
  subscribeTopics: string[]
  unsubscribeTopics: string[]
  isOnboarding: boolean
}>('DEBOUNCE_NOTIFICATION_TOPIC_SUBSCRIPTIONS')
/** The payload is true if a request to a push provider failed. */
export const onPushNotificationsSubscriptionResponse = createAction<boolean>('PUSH_NOTIFICATIONS_SUBSCRIPTION_RESPONSE')
export const subscribeAlwaysOnTopics = createAction('SUBSCRIBE_ALWAYS_ON_TOPICS')
export const setSubscribedAlwaysOnTopics = createAction<string[]>('SET_SUBSCRIBED_ALWAYS_ON_TOPICS')

const getDefaultEnabledNotificationTopicsFromConfig = () =>
  config.topicBasedPushNotification.topicCategories
    .flatMap(category => category.topics)
    .filter(topic => topic.defaultEnabled)
    .map(topic => topic.topicName)

const {isEnabled} = config.topicBasedPushNotification

export const defaultPushNotificationState: PushNotificationState = {
  subscribedTopics: isEnabled ? getDefaultEnabledNotificationTopicsFromConfig() : [],
  serverSyncNeeded: isEnabled,
  deviceSettingsPushNotificationsEnabled: isAndroid(),
  subscribedAlwaysOnTopics: [],
  hasConfiguredPushTopics: false,
}

const pushNotificationReducer = createReducer(defaultPushNotificationState, builder =>
  builder
    .addCase(userConfiguredPushNotificationTopics, (state, {payload}) => {
      state.subscribedTopics = payload.topics
      state.hasConfiguredPushTopics = true
    })
    .addCase(saveSubscribedPushNotificationTopics, (state, {payload}) => void (state.subscribedTopics = payload))
    .addCase(
      saveDeviceSettingsPushNotificationSubscriptionsEnabled,
      (state, {payload}) => void (state.deviceSettingsPushNotificationsEnabled = payload),
    )
    .addCase(setServerSyncNeededPushNotificationTopics, (state, {payload}) => void (state.serverSyncNeeded = payload))
    .addCase(setSubscribedAlwaysOnTopics, (state, {payload}) => void (state.subscribedAlwaysOnTopics = payload))
    // The user has switched to another title (newspaper). `changeBrandproduct` can't be imported into this layer.
    .addCase('CHANGE_BRANDPRODUCT', () => defaultPushNotificationState),
)

export const pushNotificationSlice = defineSlice({
  name: 'pushNotification',
  reducer: pushNotificationReducer,
  stored: 'unencrypted',
  clearedBy: [reset],
})

export const selectSubscribedPushNotificationTopics = (state: WithPushNotification) => state.pushNotification.subscribedTopics
export const selectServerSyncNeededPushNotificationTopics = (state: WithPushNotification) =>
  state.pushNotification.serverSyncNeeded
export const selectDeviceSettingsPushNotificationsEnabled = (state: WithPushNotification) =>
  state.pushNotification.deviceSettingsPushNotificationsEnabled
export const selectSubscribedAlwaysOnTopics = (state: WithPushNotification) => state.pushNotification.subscribedAlwaysOnTopics
export const selectHasConfiguredPushTopics = (state: WithPushNotification) => state.pushNotification.hasConfiguredPushTopics
