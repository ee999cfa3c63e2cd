/** After this many consecutive render errors, the app isn't rendered again automatically. */
export const MAX_ERRORS = 2

/**
 * Errors that are further apart than this (ms) are unrelated. An error this long after the start isn't caused by the persisted
 * state.
 */
const UNRELATED_AFTER = 20_000

/** Counts consecutive render errors. */
export function createFailureRecord(start = Date.now()) {
  let failures = 0
  let last = start
  let mayBlameState = true
  return {
    /** After the first press, an error may be caused by the user's action instead of the persisted state. */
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
      // Moving the state aside a second time wouldn't help.
      if (isStateToBlame) mayBlameState = false
      return {failures, isStateToBlame}
    },
  }
}
