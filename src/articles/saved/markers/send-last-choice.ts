import {isBackendProblem} from '#/backend/articles/backend-problem'

interface Choice {
  /** Identifies the item that the user toggles, for example the bookmark of an article. */
  key: string
  isSet: boolean
  send: (isSet: boolean) => Promise<unknown>
  /** Called if a request fails. Receives the last state that the backend has confirmed. */
  restore: (isSet: boolean) => void
}

const pending = new Map<string, {isSet: boolean}>()

/**
 * Sends the user's latest choice to the backend, one request at a time. A call during a running request resolves at once: the
 * earlier call also sends the new choice. Rejects if the backend doesn't accept the latest choice.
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
        // The user has reverted their choice during the request. If the backend rejected the request, its state already matches
        // the reverted choice. After other errors, the backend may have stored the change, so the reverted choice is sent too.
        if (isBackendProblem(error)) return
      }
    } while (choice.isSet !== sent)
  } finally {
    pending.delete(key)
  }
}
