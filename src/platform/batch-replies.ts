import type {MessageHandler} from './push-messaging.types'

/** iOS terminates an app that has not replied within 30 seconds. After the reply, the work may continue for a while. */
const LONGEST_WORK = 25_000

/**
 * iOS uses the first reply for all push messages that are being processed, and delivers a message twice if it starts the app. So
 * every message is answered only when the work for all of them is done.
 */
export function batchReplies(handle: MessageHandler): MessageHandler {
  let inHand: Promise<boolean>[] = []

  async function finishAll(): Promise<boolean> {
    const known = inHand.length
    const news = await Promise.all(inHand)
    return known < inHand.length ? finishAll() : news.includes(true)
  }

  return async message => {
    inHand.push(handle(message))
    const newsAreComing = new Promise<boolean>(resolve => setTimeout(resolve, LONGEST_WORK, true))
    try {
      return await Promise.race([finishAll(), newsAreComing])
    } finally {
      inHand = []
    }
  }
}
