import {recordedCalls} from './recorded-calls'
import {createEmitter, type Unsubscribe} from './subscription'

/** A tap on a notification that the system shows. */
export type NotificationResponse = {identifier: string; data: Record<string, string>}

export type NotificationCentre = {
  addResponseListener: (listener: (response: NotificationResponse) => void) => {remove: Unsubscribe}
  getBadgeCount: () => Promise<number>
  setBadgeCount: (count: number) => Promise<void>
  /** iOS hands the data of silent messages to the task of this name, also when no screen stands. */
  registerBackgroundTask: (name: string, task: (data: unknown) => Promise<void>) => void
}

const responses = createEmitter<NotificationResponse>()
const tasks = new Map<string, (data: unknown) => Promise<void>>()
let badge = 0

/** Plays the system that shows the notifications. */
export const notificationShade = {
  tap: responses.emit,
  runBackgroundTask: (name: string, data: unknown) => tasks.get(name)?.(data),
}

/** Stand-in for the system's notifications. */
export const notificationCentre: NotificationCentre = {
  addResponseListener: listener => ({remove: responses.subscribe(listener)}),
  getBadgeCount: async () => badge,
  setBadgeCount: async count => {
    badge = count
    recordedCalls.add('notification centre', 'setBadgeCount', count)
  },
  registerBackgroundTask: (name, task) => void tasks.set(name, task),
}
