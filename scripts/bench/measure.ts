/** One measured figure: a ratio, a count or a time that means the same on any machine. */
export interface Measure {
  name: string
  value: number
  unit: string
  /** The most that it should be. */
  aim?: number
}

export const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

/** With fewer, two runs on the same code differ by more than a few percent. */
const ROUNDS = 40

/**
 * The quicker half, on average: what other programs cost falls into the slower one. Pictures come in whole frames, and a median
 * would jump from one to the next.
 */
function undisturbed(times: number[]) {
  const quicker = [...times].sort((a, b) => a - b).slice(0, times.length / 2)
  return quicker.reduce((sum, time) => sum + time, 0) / quicker.length
}

/** Measures ours and what it is compared with in turns, so that a machine that is busy for a while slows both. */
export async function measureInTurns(measureOurs: () => Promise<number>, measurePlain: () => Promise<number>) {
  const [ours, plain]: [number[], number[]] = [[], []]
  for (let round = 0; round < ROUNDS; round++) {
    ours.push(await measureOurs())
    plain.push(await measurePlain())
  }
  if (process.env.VERBOSE) console.log({ours, plain})
  return {ours: undisturbed(ours), ratio: undisturbed(ours) / undisturbed(plain)}
}
