import {pushMessaging} from '#/platform/push-messaging'

/** The system may start the application for a single message, without any screen. */
export const receiveMessages = () =>
  pushMessaging.setBackgroundMessageHandler(async message => {
    const {handleNotification} = await import('./handle-notification')
    return new Promise<void>(resolve => void handleNotification(message, resolve))
  })
