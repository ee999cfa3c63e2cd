import {device} from './device'
import {keyValueStore} from './key-value-store'
import type {MessageHandler, PushMessage, PushMessaging} from './push-messaging.types'
import {recordedCalls} from './recorded-calls'
import {createEmitter} from './subscription'
import {createUuid} from './uuid'

interface Registration {
  token: string
  topics: string[]
}

const STORED_KEY = 'push-registration'

const opened = createEmitter<PushMessage>()
let handle: MessageHandler | undefined
let initial: PushMessage | null = null
let badge = 0
let registration: Promise<Registration> | undefined

const createRegistration = (): Registration => ({token: `sandbox-${createUuid()}`, topics: []})

async function restore() {
  const text = await keyValueStore.getItem(STORED_KEY).catch(() => null)
  return text ? (JSON.parse(text) as Registration) : save(createRegistration())
}

async function save(next: Registration) {
  await keyValueStore.setItem(STORED_KEY, JSON.stringify(next)).catch(() => undefined)
  return next
}

const getRegistration = () => (registration ??= restore())

const change = (operation: string, topic: string, next: (topics: string[]) => string[]) => {
  recordedCalls.add('push messaging', operation, topic)
  registration = getRegistration().then(({token, topics}) => save({token, topics: next(topics.filter(each => each !== topic))}))
  return registration.then(() => undefined)
}

/** Simulates the publisher, who sends messages, and the user, who taps notifications. */
export const pushSender = {
  getTopics: async () => (await getRegistration()).topics,
  send: (message: PushMessage) => handle?.(message),
  tap: opened.emit,
  setInitialNotification: (message: PushMessage | null) => (initial = message),
  setBadge: (count: number) => (badge = count),
}

/** Mock of a push service. Works without a server. */
export const mockMessaging: PushMessaging = {
  hasTopics: true,
  setBackgroundMessageHandler: handler => void (handle = handler),
  onNotificationOpenedApp: opened.subscribe,
  getInitialNotification: async () => initial,
  getToken: async () => (await getRegistration()).token,
  getAPNSToken: async () => (device.system === 'ios' ? `apns-${(await getRegistration()).token}` : null),
  async deleteToken() {
    recordedCalls.add('push messaging', 'deleteToken')
    registration = save(createRegistration())
    await registration
  },
  subscribeToTopic: topic => change('subscribeToTopic', topic, topics => [...topics, topic]),
  unsubscribeFromTopic: topic => change('unsubscribeFromTopic', topic, topics => topics),
  getBadgeCount: async () => badge,
  setBadgeCount: async count => {
    badge = count
    recordedCalls.add('push messaging', 'setBadgeCount', count)
  },
}
