import type {PushMessage, PushMessaging} from './push-messaging.types'
import {pushSender, standInMessaging} from './push-stand-in'

/** From the publisher's push desk, in another window of the same browser. */
interface Delivery {
  act: 'arrive' | 'tap'
  message: PushMessage
  /** Only for those who follow it. */
  topic?: string
}

/** The desk leaves the message here whose tap opens a closed application. */
const LAUNCH_KEY = 'push-launch'

function takeLaunchMessage() {
  const text = localStorage.getItem(LAUNCH_KEY)
  localStorage.removeItem(LAUNCH_KEY)
  return text ? (JSON.parse(text) as PushMessage) : null
}

/** Where the person allows it the browser shows the message as the system would. */
function notify(message: PushMessage) {
  const {title, body} = message.notification ?? {}
  if (!title || !('Notification' in window) || Notification.permission !== 'granted') return
  try {
    const notification = new Notification(title, {body: body ?? undefined})
    notification.onclick = () => {
      window.focus()
      notification.close()
      pushSender.tap(message)
    }
  } catch {
    // Browsers on phones leave this to service workers.
  }
}

function listenToDesk() {
  const desk = new BroadcastChannel('push-desk')
  desk.onmessage = async ({data: {act, message, topic}}: MessageEvent<Delivery>) => {
    if (topic && !(await pushSender.getTopics()).includes(topic)) return
    desk.postMessage({took: message.messageId, act})
    if (act === 'tap') return pushSender.tap(message)
    notify(message)
    await pushSender.send(message)
  }
}

export const pushMessaging: PushMessaging = {
  ...standInMessaging,
  setBackgroundMessageHandler(handler) {
    standInMessaging.setBackgroundMessageHandler(handler)
    listenToDesk()
  },
  getInitialNotification: async () => takeLaunchMessage() ?? standInMessaging.getInitialNotification(),
}
