import {isInBackground, simulatePrompt, withRunningTimers} from './app-state'
import {host, isIos} from './host'
import {NativeModule} from './objects'
import {stub} from './stub'

const module = (members: object = {}) => stub(Object.assign(new NativeModule(), members))

const TASK_EVENT = 'TaskManager.executeTask'
const waiting = new Map<string, (result: unknown) => void>()
let register: (taskName: string) => void
const registered = new Promise<string>(resolve => (register = resolve))
let lastResponse: object | null = null
let count = 0
const token = `token-of-the-${isIos ? 'iphone' : 'android-phone'}`
let isUnregistered = false
/** The number on the app icon. When an app removes it, iOS also deletes all notifications of this app. */
export const badge = {count: 1}

const taskManager = module({
  EVENT_NAME: TASK_EVENT,
  notifyTaskFinishedAsync: async (_: string, {eventId, result}: {eventId: string; result: unknown}) =>
    waiting.get(eventId)?.(result),
}) as unknown as NativeModule

const emitter = module({
  getLastNotificationResponse: () => lastResponse,
  clearLastNotificationResponse: () => void (lastResponse = null),
}) as unknown as NativeModule

export const notificationModules: Record<string, object> = {
  ExpoTaskManager: taskManager,
  ExpoNotificationsEmitter: emitter,
  ExpoBackgroundNotificationTasksModule: module({registerTaskAsync: async (name: string) => register(name)}),
  ExpoPushTokenManager: module({
    // After an app has unregistered, iPhones may not respond to a new registration for about a minute.
    getDevicePushTokenAsync: () => (isIos && isUnregistered ? new Promise(() => undefined) : Promise.resolve(token)),
    unregisterForNotificationsAsync: async () => void (isUnregistered = true),
  }),
  ExpoBadgeModule: module({
    getBadgeCountAsync: async () => badge.count,
    setBadgeCountAsync: async (newCount: number) => {
      badge.count = newCount
      return true
    },
  }),
  NotificationsServerRegistrationModule: module({getRegistrationInfoAsync: async () => null}),
  ...(!isIos && {
    ExpoTopicSubscriptionModule: module({
      subscribeToTopicAsync: async () => null,
      unsubscribeFromTopicAsync: async () => null,
    }),
  }),
}
for (const name of ['CategoriesModule', 'ChannelGroupManager', 'ChannelManager', 'PermissionsModule', 'Presenter', 'Scheduler'])
  notificationModules[`ExpoNotification${name}`] = module()
notificationModules.ExpoNotificationsHandlerModule = module()

const permission = {status: 'denied'}
/** Phones display no prompt while the app is in the background. */
const grant = async () => (isInBackground() ? permission.status : simulatePrompt(async () => (permission.status = 'granted')))
const answer = async () => ({status: permission.status, settings: {}})

/** Simulates a user who grants every permission that the app requests. */
export const permissionModule = stub({
  check: async () => permission.status,
  request: grant,
  checkNotifications: answer,
  requestNotifications: () => grant().then(answer),
})

/**
 * If a push message starts the app, iOS delivers the message twice: first in the launch options, which have another format, and
 * then as usual.
 */
const deliveries = (data: object) => {
  if (!isIos) return [{data, notification: null}]
  const aps = {'content-available': 1}
  const launch = {data: {UIApplicationLaunchOptionsRemoteNotificationKey: {...data, aps}}, notification: null}
  return [...(host.isOpenedByUser ? [] : [launch]), {data, notification: null, aps}]
}

const NEW_DATA = 0

/** Resolves when the app has finished handling the message. The result is whether it has loaded new data. */
export async function deliverSilently(data: object) {
  const taskName = await registered
  const handling = new Promise<boolean>(resolve => {
    for (const message of deliveries(data)) {
      const eventId = String(++count)
      // The app may answer each delivery, but iOS uses only the first answer.
      waiting.set(eventId, result => resolve(result === NEW_DATA))
      taskManager.emit(TASK_EVENT, {data: message, error: null, executionInfo: {eventId, taskName}})
    }
  })
  return withRunningTimers(handling)
}

/**
 * Simulates a tap on a notification. Android and iOS use different formats for its data, and Android may deliver the event twice.
 */
export function tapNotification(data: object) {
  const identifier = `notification-${++count}`
  const content = {title: 'News', body: 'There is some', data: isIos ? null : data}
  const trigger = {type: 'push', ...(isIos && {payload: {...data, aps: {alert: 'News'}}})}
  lastResponse = {actionIdentifier: 'default', notification: {date: Date.now(), request: {identifier, content, trigger}}}
  emitter.emit('onDidReceiveNotificationResponse', lastResponse)
  if (!isIos) emitter.emit('onDidReceiveNotificationResponse', lastResponse)
}
