import type {MessageHandler} from './push-messaging.types'

/**
 * Maximum time in milliseconds until the reply. iOS terminates an app that doesn't reply to a push message within 30 seconds. The
 * work may continue for a while after the reply.
 */
const REPLY_TIMEOUT = 25_000

/**
 * iOS may deliver several push messages at once, and takes the first reply as the reply to all of them. So no reply is sent
 * before the work for all messages is done.
 */
export function batchReplies(handle: MessageHandler): MessageHandler {
  let pending: Promise<boolean>[] = []

  async function finishAll(): Promise<boolean> {
    const known = pending.length
    const news = await Promise.all(pending)
    return known < pending.length ? finishAll() : news.includes(true)
  }

  return async message => {
    pending.push(handle(message))
    const timeout = new Promise<boolean>(resolve => setTimeout(resolve, REPLY_TIMEOUT, true))
    try {
      return await Promise.race([finishAll(), timeout])
    } finally {
      pending = []
    }
  }
}
