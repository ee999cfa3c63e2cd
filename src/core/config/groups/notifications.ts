/** Push topics, in-app messages and their providers. */
export interface NotificationsConfig {
  notifications: {
    /** Topics that every installation subscribes to. The user can't turn them off. */
    alwaysOnTopics: string[]
    /** Payload fields that are sent to analytics when the user taps a push notification. */
    payloadFieldsToTrack?: string[]
  }
  topicBasedPushNotification: {
    isEnabled: boolean
    /** Whether to wait until the onboarding has finished before topics are sent to the server. */
    isPartOfAppOnboarding: boolean
    topicCategories: PushTopicCategory[]
  }
  inAppMessages: {isEnabled: boolean}
  /** An additional push provider. */
  cleverPush: {enabled: boolean; clientId?: string}
  localytics?: {
    pushNotificationsEnabled?: boolean
    inAppMessageEnabled?: boolean
    analyticsEnabled?: boolean
    userProfileAttributes?: {notification?: string}
  }
}

export interface PushTopicCategory {
  title: string
  description?: string
  categoryId: string
  topics: PushTopic[]
}

export interface PushTopic {
  topicName: string
  title: string
  description: string
  defaultEnabled: boolean
  /** Older topics that this topic replaces. Their subscribers are subscribed to this topic instead. */
  previousTopicsToMap?: string[]
}

export const notificationsDefaults: NotificationsConfig = {
  notifications: {alwaysOnTopics: []},
  topicBasedPushNotification: {isEnabled: false, isPartOfAppOnboarding: false, topicCategories: []},
  inAppMessages: {isEnabled: false},
  cleverPush: {enabled: false},
}
