import {recordedCalls} from './recorded-calls'
import {createEmitter, type Unsubscribe} from './subscription'

export type PushMessage = {
  messageId?: string
  data?: Record<string, string>
  notification?: {title?: string; body?: string}
}

type BackgroundHandler = (message: PushMessage) => Promise<void>

export type PushMessaging = {
  /** Messages that arrive while the application isn't in the foreground. */
  setBackgroundMessageHandler: (handler: BackgroundHandler) => void
  onNotificationOpenedApp: (listener: (message: PushMessage) => void) => Unsubscribe
  /** The message whose tap started the application. */
  getInitialNotification: () => Promise<PushMessage | null>
  getToken: () => Promise<string>
  deleteToken: () => Promise<void>
  /** iOS only. */
  getAPNSToken: () => Promise<string | null>
  subscribeToTopic: (topic: string) => Promise<void>
  unsubscribeFromTopic: (topic: string) => Promise<void>
}

const opened = createEmitter<PushMessage>()
const topics = new Set<string>()
let handleInBackground: BackgroundHandler | undefined
let initial: PushMessage | null = null
let tokens = 1

const record = (operation: string, ...values: unknown[]) => recordedCalls.add('push messaging', operation, ...values)

/** Plays the sender: messages and taps as they would reach this device. */
export const pushSender = {
  topics: topics as ReadonlySet<string>,
  send: (message: PushMessage) => handleInBackground?.(message),
  tap: opened.emit,
  setInitialNotification: (message: PushMessage | null) => (initial = message),
}

/** Stand-in for the provider. */
export const pushMessaging: PushMessaging = {
  setBackgroundMessageHandler: handler => (handleInBackground = handler),
  onNotificationOpenedApp: opened.subscribe,
  getInitialNotification: async () => initial,
  getToken: async () => `stand-in-push-token-${tokens}`,
  deleteToken: async () => {
    tokens++
    record('deleteToken')
  },
  getAPNSToken: async () => null,
  subscribeToTopic: async topic => {
    topics.add(topic)
    record('subscribeToTopic', topic)
  },
  unsubscribeFromTopic: async topic => {
    topics.delete(topic)
    record('unsubscribeFromTopic', topic)
  },
}
