import {pushMessaging} from '#/platform/push-messaging'

/**
 * The operating system may start the app in the background only to deliver a push message. No screen is rendered then, so this
 * handler imports the required modules itself. It resolves to true if the message has led to new content.
 */
export const receiveMessages = () =>
  pushMessaging.setBackgroundMessageHandler(async message => {
    const [{handleNotification}] = await Promise.all([
      import('#/notifications/messages/handle-notification'),
      import('./start-application'),
      import('./store'),
    ])
    // `handleNotification()` calls the callback even after an error.
    return new Promise<boolean>(resolve => void handleNotification(message, (hasNews = false) => resolve(hasNews)))
  })
