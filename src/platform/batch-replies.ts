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
  let pendingResults: Promise<boolean>[] = []

  async function waitForAllResults(): Promise<boolean> {
    const awaitedCount = pendingResults.length
    const results = await Promise.all(pendingResults)
    const hasNewMessages = awaitedCount < pendingResults.length
    return hasNewMessages ? waitForAllResults() : results.includes(true)
  }

  return async message => {
    pendingResults.push(handleMessage(message))
    const timeout = new Promise<boolean>(resolve => setTimeout(resolve, REPLY_TIMEOUT, /* has new content */ true))
    try {
      return await Promise.race([waitForAllResults(), timeout])
    } finally {
      // iOS takes this reply as the reply to all pending messages, so the next message starts a new list. The calls for the other
      // pending messages already wait for their results, and aren't affected.
      pendingResults = []
    }
  }
}
