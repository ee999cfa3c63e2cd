import {isBackendProblem} from '#/backend/articles/backend-problem'

interface Choice {
  /** Identifies the item that the user toggles, for example the bookmark of an article. */
  key: string
  isSet: boolean
  send: (isSet: boolean) => Promise<unknown>
  /** Called if a request fails. Receives the last state that the backend has confirmed. */
  restore: (isSet: boolean) => void
}

const pendingChoices = new Map<string, {isSet: boolean}>()

/**
 * Sends the user's latest choice to the backend, one request at a time. A call during a running request resolves at once: the
 * earlier call also sends the new choice. Rejects if the backend doesn't accept the latest choice.
 */
export async function sendLastChoice({key, isSet, send, restore}: Choice) {
  const pendingChoice = pendingChoices.get(key)
  if (pendingChoice) return void (pendingChoice.isSet = isSet)
  const choice = {isSet}
  pendingChoices.set(key, choice)
  let sentState: boolean
  /** The last state that the backend has confirmed. */
  let confirmedState = !isSet
  try {
    do {
      sentState = choice.isSet
      try {
        await send(sentState)
        confirmedState = sentState
      } catch (error) {
        if (choice.isSet === sentState) {
          // If the user has reverted their choice meanwhile, the confirmed state is already displayed.
          if (sentState !== confirmedState) restore(confirmedState)
          throw error
        }
        // The user has reverted their choice during the request. If the backend rejected the request, its state already matches
        // the reverted choice. After other errors, the backend may have stored the change, so the reverted choice is sent too.
        if (isBackendProblem(error)) return
      }
    } while (choice.isSet !== sentState)
  } finally {
    pendingChoices.delete(key)
  }
}
