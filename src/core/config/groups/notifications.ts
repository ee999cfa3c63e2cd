/** Push topics, in-app messages and their providers. */
export interface NotificationsConfig {
  notifications: {
    /** Topics of every installation, whatever the reader chooses. */
    alwaysOnTopics: string[]
    /** Payload members handed to analytics on a push click. */
    payloadFieldsToTrack?: string[]
  }
  topicBasedPushNotification: {
    isEnabled: boolean
    /** Topics go to the server only once onboarding has finished. */
    isPartOfAppOnboarding: boolean
    topicCategories: PushTopicCategory[]
  }
  inAppMessages: {isEnabled: boolean}
  /** The second push provider. */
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
  categoryId: string
  topics: PushTopic[]
}

export interface PushTopic {
  topicName: string
  title: string
  description: string
  defaultEnabled: boolean
  /** Earlier topics whose subscribers move to this one. */
  previousTopicsToMap?: string[]
}

export const notificationsDefaults: NotificationsConfig = {
  notifications: {alwaysOnTopics: []},
  topicBasedPushNotification: {isEnabled: false, isPartOfAppOnboarding: false, topicCategories: []},
  inAppMessages: {isEnabled: false},
  cleverPush: {enabled: false},
}
