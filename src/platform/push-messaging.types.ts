import type {Unsubscribe} from './subscription'

/** A message as the push service delivers it. The publisher's own fields are in `data`. */
export interface PushMessage {
  messageId?: string
  data?: Record<string, unknown>
  notification?: {title?: string | null; body?: string | null} | null
  [field: string]: unknown
}

/** Handles a push message. Resolves with true if the message has provided new content. */
export type MessageHandler = (message: PushMessage) => Promise<boolean>

/** Push messages, notifications, and the badge of the app icon. */
export interface PushMessaging {
  /**
   * Whether the device subscribes to topics itself. Otherwise, the backend stores the topics with the device's registration, and
   * sends each message to the devices individually.
   */
  hasTopics: boolean
  /** The handler also receives messages while the app is in the background. Must be called while the app's code is loading. */
  setBackgroundMessageHandler: (handler: MessageHandler) => void
  /** Called when the user taps a notification. May include the tap that started the app. */
  onNotificationOpenedApp: (listener: (message: PushMessage) => void) => Unsubscribe
  /** Returns the message whose notification the user tapped to start the app. */
  getInitialNotification: () => Promise<PushMessage | null>
  getToken: () => Promise<string | null>
  deleteToken: () => Promise<void>
  /** iOS only. */
  getAPNSToken: () => Promise<string | null>
  subscribeToTopic: (topic: string) => Promise<void>
  unsubscribeFromTopic: (topic: string) => Promise<void>
  getBadgeCount: () => Promise<number>
  setBadgeCount: (count: number) => Promise<void>
}
