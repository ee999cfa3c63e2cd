import {isBackendProblem} from '#/backend/articles/backend-problem'

interface Choice {
  /** Identifies what the user switches, for example the bookmark of an article. */
  key: string
  isSet: boolean
  send: (isSet: boolean) => Promise<unknown>
  /** Called after a failure to show the state that the backend has. */
  restore: (isSet: boolean) => void
}

const pending = new Map<string, {isSet: boolean}>()

/**
 * Sends the user's last choice to the backend, one request at a time. If the user chooses again while a request is running, that
 * call resolves at once, and the first call sends the new choice afterwards. Rejects if the backend doesn't accept the last
 * choice.
 */
export async function sendLastChoice({key, isSet, send, restore}: Choice) {
  const earlier = pending.get(key)
  if (earlier) return void (earlier.isSet = isSet)
  const choice = {isSet}
  pending.set(key, choice)
  let sent: boolean
  /** The last state that the backend has confirmed. */
  let confirmed = !isSet
  try {
    do {
      sent = choice.isSet
      try {
        await send(sent)
        confirmed = sent
      } catch (error) {
        if (choice.isSet === sent) {
          if (sent !== confirmed) restore(confirmed)
          throw error
        }
        // The user has reverted their choice meanwhile. If the backend has rejected the request, nothing is left to do. After any
        // other error the request may have succeeded, so the reverted choice has to be sent.
        if (isBackendProblem(error)) return
      }
    } while (choice.isSet !== sent)
  } finally {
    pending.delete(key)
  }
}
