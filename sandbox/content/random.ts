/** A random number generator that returns the same sequence for the same name. */
export function randomOf(name: string) {
  // The name is hashed into the 32-bit starting state. An empty name skips the loop and still
  // gives a valid sequence.
  let state = 2166136261
  for (const character of name) state = Math.imul(state ^ character.charCodeAt(0), 16777619)
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    // `>>> 0` makes the result unsigned, so the quotient is at least 0 and below 1. `pick` needs
    // this to stay inside its list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  return {
    next,
    between: (low: number, high: number) => low + next() * (high - low),
    // Both ends are included: for 2 and 11, a draw of 0.99 gives 11.9, so 11.
    whole: (low: number, high: number) => Math.floor(low + next() * (high - low + 1)),
    pick: <Value>(values: readonly Value[]) => values[Math.floor(next() * values.length)] as Value,
    shuffled: <Value>(values: readonly Value[]) => {
      const copy = [...values]
      for (let last = copy.length - 1; last > 0; last--) {
        const other = Math.floor(next() * (last + 1))
        ;[copy[last], copy[other]] = [copy[other] as Value, copy[last] as Value]
      }
      return copy
    },
  }
}

export type Random = ReturnType<typeof randomOf>
