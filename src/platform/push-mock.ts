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

const openedMessages = createEmitter<PushMessage>()
let handleMessage: MessageHandler | undefined
let initialMessage: PushMessage | null = null
let badgeCount = 0
let registration: Promise<Registration> | undefined

const createRegistration = (): Registration => ({token: `sandbox-${createUuid()}`, topics: []})

async function restoreRegistration() {
  const text = await keyValueStore.getItem(STORED_KEY).catch(() => null)
  return text ? (JSON.parse(text) as Registration) : saveRegistration(createRegistration())
}

async function saveRegistration(newRegistration: Registration) {
  await keyValueStore.setItem(STORED_KEY, JSON.stringify(newRegistration)).catch(() => undefined)
  return newRegistration
}

const getRegistration = () => (registration ??= restoreRegistration())

const changeTopics = (operation: string, topic: string, getNewTopics: (otherTopics: string[]) => string[]) => {
  // Tests and the sandbox's pages read the recorded calls.
  recordedCalls.add('push messaging', operation, topic)
  // `registration` is the promise of the latest change, so the next change waits for it.
  registration = getRegistration().then(({token, topics}) => {
    const otherTopics = topics.filter(otherTopic => otherTopic !== topic)
    return saveRegistration({token, topics: getNewTopics(otherTopics)})
  })
  return registration.then(() => undefined)
}

/** Simulates the publisher, who sends messages, and the user, who taps notifications. */
export const pushSender = {
  getTopics: async () => (await getRegistration()).topics,
  send: (message: PushMessage) => handleMessage?.(message),
  tap: (message: PushMessage) => {
    if (openedMessages.hasListeners) openedMessages.emit(message)
    // As on a phone, `getInitialNotification()` returns the message later.
    else initialMessage = message
  },
  setInitialNotification: (message: PushMessage | null) => (initialMessage = message),
  setBadge: (count: number) => (badgeCount = count),
}

/** Mock of a push service. Works without a server. */
export const mockMessaging: PushMessaging = {
  hasTopics: true,
  setBackgroundMessageHandler: handler => void (handleMessage = handler),
  onNotificationOpenedApp: openedMessages.subscribe,
  getInitialNotification: async () => initialMessage,
  getToken: async () => (await getRegistration()).token,
  getAPNSToken: async () => (device.system === 'ios' ? `apns-${(await getRegistration()).token}` : null),
  async deleteToken() {
    recordedCalls.add('push messaging', 'deleteToken')
    registration = saveRegistration(createRegistration())
    await registration
  },
  subscribeToTopic: topic => changeTopics('subscribeToTopic', topic, otherTopics => [...otherTopics, topic]),
  unsubscribeFromTopic: topic => changeTopics('unsubscribeFromTopic', topic, otherTopics => otherTopics),
  getBadgeCount: async () => badgeCount,
  setBadgeCount: async count => {
    badgeCount = count
    recordedCalls.add('push messaging', 'setBadgeCount', count)
  },
}
