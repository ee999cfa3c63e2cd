import {isBackendProblem} from '#/backend/articles/backend-problem'

interface Choice {
  /** Identifies the item that the user toggles, for example the bookmark of an article. */
  key: string
  isSet: boolean
  send: (isSet: boolean) => Promise<unknown>
  /** Called if the latest choice can't be stored and differs from the last state that the backend has confirmed. */
  onFailure: (confirmedState: boolean) => void
}

const pendingChoices = new Map<string, {isSet: boolean}>()

/**
 * Sends the user's latest choice to the backend, one request at a time. A call during a running request resolves at once: the
 * earlier call also sends the new choice. Rejects if the backend doesn't accept the latest choice.
 */
export async function sendLastChoice({key, isSet, send, onFailure}: Choice) {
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
        const hasUserRevertedChoice = choice.isSet !== sentState
        if (!hasUserRevertedChoice) {
          // If an earlier request has failed too, the latest choice may be the confirmed state again. It is displayed already.
          const isConfirmedStateDisplayed = sentState === confirmedState
          if (!isConfirmedStateDisplayed) onFailure(confirmedState)
          throw error
        }
        // The backend has rejected the change, so it still has the state to which the user has returned.
        if (isBackendProblem(error)) return
        // After other errors, for example a lost connection, the backend may have stored the change. The loop sends the reverted
        // choice.
      }
    } while (choice.isSet !== sentState)
  } finally {
    pendingChoices.delete(key)
  }
}
