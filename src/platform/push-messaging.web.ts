import type {PushMessage, PushMessaging} from './push-messaging.types'
import {pushSender, mockMessaging} from './push-mock'

/** A test message from the sandbox's push page, which is open in another window of the same browser. */
interface TestDelivery {
  act: 'arrive' | 'tap'
  message: PushMessage
  /** If set, the message is only for subscribers of this topic. */
  topic?: string
}

/** The push page stores a message here if a tap on its notification starts the app. */
const LAUNCH_KEY = 'push-launch'

function takeLaunchMessage() {
  const text = localStorage.getItem(LAUNCH_KEY)
  localStorage.removeItem(LAUNCH_KEY)
  return text ? (JSON.parse(text) as PushMessage) : null
}

/** Displays a browser notification if the user has granted permission. */
function showNotification(message: PushMessage) {
  const {title, body} = message.notification ?? {}
  const hasPermission = 'Notification' in window && Notification.permission === 'granted'
  if (!title || !hasPermission) return
  try {
    const notification = new Notification(title, {body: body ?? undefined})
    notification.onclick = () => {
      window.focus()
      notification.close()
      // Calls the app's listeners for taps on notifications.
      pushSender.tap(message)
    }
  } catch {
    // Browsers on phones can only show notifications from service workers.
  }
}

/** Receives test messages from the push page. */
function listenToPushPage() {
  const pushPage = new BroadcastChannel('push-desk')
  pushPage.onmessage = async ({data: {act, message, topic}}: MessageEvent<TestDelivery>) => {
    const isForThisDevice = !topic || (await pushSender.getTopics()).includes(topic)
    if (!isForThisDevice) return
    // Confirms to the push page that a device has received the message.
    pushPage.postMessage({took: message.messageId, act})
    if (act === 'tap') return pushSender.tap(message)
    showNotification(message)
    // Calls the app's message handler.
    await pushSender.send(message)
  }
}

export const pushMessaging: PushMessaging = {
  ...mockMessaging,
  setBackgroundMessageHandler(handler) {
    mockMessaging.setBackgroundMessageHandler(handler)
    listenToPushPage()
  },
  getInitialNotification: async () => takeLaunchMessage() ?? mockMessaging.getInitialNotification(),
}
