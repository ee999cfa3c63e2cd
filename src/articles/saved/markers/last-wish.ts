import {isBackendProblem} from '#/backend/articles/backend-problem'

interface Wish {
  /** Of what is switched. */
  key: string
  isSet: boolean
  send: (isSet: boolean) => Promise<unknown>
  /** Shows what the backend has again, after a failure. */
  restore: (isSet: boolean) => void
}

const pending = new Map<string, {isSet: boolean}>()

/**
 * Brings the backend to what the reader wished last, one call at a time. A wish that comes while another is on its way
 * completes at once: the first one answers for both. Fails when the backend stays behind the last wish.
 */
export async function fulfilLastWish({key, isSet, send, restore}: Wish) {
  const earlier = pending.get(key)
  if (earlier) return void (earlier.isSet = isSet)
  const wish = {isSet}
  pending.set(key, wish)
  let sent: boolean
  /** What the backend has, as far as it said so. */
  let kept = !isSet
  try {
    do {
      sent = wish.isSet
      try {
        await send(sent)
        kept = sent
      } catch (error) {
        if (wish.isSet === sent) {
          if (sent !== kept) restore(kept)
          throw error
        }
        // He changed his mind, so nothing had to change. Without an answer it may have changed all the same.
        if (isBackendProblem(error)) return
      }
    } while (wish.isSet !== sent)
  } finally {
    pending.delete(key)
  }
}
