import type {MessageHandler} from './push-messaging.types'

/** Whoever lets iOS wait for half a minute is ended. What has been answered may go on for a while. */
const LONGEST_WORK = 25_000

/**
 * iOS takes the first answer for all messages in hand, and delivers one that starts the application twice. So each is
 * answered when the work for all of them is done.
 */
export function answerTogether(handle: MessageHandler): MessageHandler {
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
