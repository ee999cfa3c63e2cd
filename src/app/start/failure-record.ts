/** After this many consecutive render errors, the app isn't rendered again automatically. */
export const MAX_ERRORS = 2

/**
 * After this time without an error (ms), the count of consecutive errors restarts, and the persisted state is no longer regarded
 * as their cause.
 */
const UNRELATED_AFTER = 20_000

/** Counts consecutive render errors, and decides whether the persisted state is the likely cause. */
export function createFailureRecord(start = Date.now()) {
  let failures = 0
  let last = start
  let mayBlameState = true
  return {
    /**
     * Must be called when the user presses something, because later errors may be caused by that press instead of the persisted
     * state.
     */
    recordPress() {
      mayBlameState = false
    },
    add() {
      const now = Date.now()
      const isAfterQuiet = now - last > UNRELATED_AFTER
      if (isAfterQuiet) mayBlameState = false
      failures = isAfterQuiet ? 1 : failures + 1
      last = now
      const isStateToBlame = mayBlameState && failures === MAX_ERRORS
      // The persisted state is reset only once. If the error occurs again without that state, another reset wouldn't help.
      if (isStateToBlame) mayBlameState = false
      return {failures, isStateToBlame}
    },
  }
}
