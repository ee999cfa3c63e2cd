/** After this many consecutive render errors, the app isn't rendered again automatically. */
export const MAX_ERRORS = 2

/**
 * After this time without an error (ms), the count of consecutive errors restarts, and the persisted state is no longer regarded
 * as their cause.
 */
const UNRELATED_AFTER_MILLIS = 20_000

/** Counts consecutive render errors, and decides whether the persisted state is the likely cause. */
export function createFailureRecord(startTime = Date.now()) {
  let failures = 0
  // Initially the start time, so that the state isn't blamed for a first error that occurs long after the start.
  let lastFailureTime = startTime
  let mayBlameState = true
  return {
    /**
     * Must be called when the user presses something, because later errors may be caused by that press instead of the persisted
     * state.
     */
    recordPress() {
      mayBlameState = false
    },
    recordFailure() {
      const now = Date.now()
      const isUnrelatedToLastFailure = now - lastFailureTime > UNRELATED_AFTER_MILLIS
      // The app has worked with the persisted state for a while, so that state isn't the cause of later errors.
      if (isUnrelatedToLastFailure) mayBlameState = false
      failures = isUnrelatedToLastFailure ? 1 : failures + 1
      lastFailureTime = now
      const isStateToBlame = mayBlameState && failures === MAX_ERRORS
      // The persisted state is reset only once. If the error occurs again without that state, another reset wouldn't help.
      if (isStateToBlame) mayBlameState = false
      return {failures, isStateToBlame}
    },
  }
}
