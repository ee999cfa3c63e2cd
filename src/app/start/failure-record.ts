/** After this many failures in a row drawing again is no way out. */
export const ENOUGH = 2

/** A failure after so much quiet has nothing to do with the last one; neither has one after so long a run with the start. */
const QUIET = 20_000

/** Counts the failures to draw that follow one another. */
export function createFailureRecord(start = Date.now()) {
  let failures = 0
  let last = start
  let mayBlameState = true
  return {
    /** From here on it may be what the reader does that fails. */
    hearPress() {
      mayBlameState = false
    },
    add() {
      const now = Date.now()
      const isAfterQuiet = now - last > QUIET
      if (isAfterQuiet) mayBlameState = false
      failures = isAfterQuiet ? 1 : failures + 1
      last = now
      const isStateToBlame = mayBlameState && failures === ENOUGH
      // Setting it aside a second time would help nobody.
      if (isStateToBlame) mayBlameState = false
      return {failures, isStateToBlame}
    },
  }
}
