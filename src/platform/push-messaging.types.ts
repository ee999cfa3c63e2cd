import type {Unsubscribe} from './subscription'

/** As the push service delivers it; what the publisher says with it stands in `data`. */
export interface PushMessage {
  messageId?: string
  data?: Record<string, unknown>
  notification?: {title?: string | null; body?: string | null} | null
  [field: string]: unknown
}

/** Whether it brought something new. */
export type MessageHandler = (message: PushMessage) => Promise<boolean>

/** Push messages, the system's notifications of them, and the number on the application's icon. */
export interface PushMessaging {
  /**
   * The device subscribes to topics itself. Where the system's own service delivers, the backend knows the topics from
   * the registration of the device and sends to each.
   */
  hasTopics: boolean
  /** Messages as they arrive, also without a screen: to be set while the application's code loads. */
  setBackgroundMessageHandler: (handler: MessageHandler) => void
  /** A tap on a notification; the one that started the application may come here as well. */
  onNotificationOpenedApp: (listener: (message: PushMessage) => void) => Unsubscribe
  /** The message whose tap started the application. */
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
