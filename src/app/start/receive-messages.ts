import {pushMessaging} from '#/platform/push-messaging'

/**
 * The system may start the application for a single message. No screen is drawn then, and what screens bring with them
 * has to be loaded here.
 */
export const receiveMessages = () =>
  pushMessaging.setBackgroundMessageHandler(async message => {
    const [{handleNotification}] = await Promise.all([
      import('#/notifications/messages/handle-notification'),
      import('./start-application'),
      import('./store'),
    ])
    return new Promise<boolean>(resolve => void handleNotification(message, (hasNews = false) => resolve(hasNews)))
  })
