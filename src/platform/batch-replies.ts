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
export function batchReplies(handleMessage: MessageHandler): MessageHandler {
  /** The results for all messages since the last reply. */
  let latestBatch: Promise<boolean>[] = []

  async function waitForAllResults(batch: Promise<boolean>[]): Promise<boolean> {
    const awaitedCount = batch.length
    const results = await Promise.all(batch)
    const hasNewMessages = awaitedCount < batch.length
    return hasNewMessages ? waitForAllResults(batch) : results.includes(true)
  }

  return async message => {
    const batch = latestBatch
    batch.push(handleMessage(message))
    const timeout = new Promise<boolean>(resolve => setTimeout(resolve, REPLY_TIMEOUT, /* has new content */ true))
    try {
      return await Promise.race([waitForAllResults(batch), timeout])
    } finally {
      // iOS takes the first reply as the reply to all messages of the batch, so the next message starts a new batch. The other
      // messages of this batch also reach this line, possibly after a new batch has started.
      if (latestBatch === batch) latestBatch = []
    }
  }
}
