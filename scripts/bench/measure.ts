/** A measured value: a ratio, a count or a time that can be compared between machines. */
export interface Measure {
  name: string
  value: number
  unit: string
  /** The value should not exceed this limit. */
  aim?: number
}

export const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

/** With fewer rounds, the results of two runs differ by more than a few percent. */
const ROUNDS = 40

/**
 * Returns the mean of the faster half, because other programs slow down some of the measurements. A median would jump between
 * multiples of the frame time.
 */
function undisturbed(times: number[]) {
  const quicker = [...times].sort((a, b) => a - b).slice(0, times.length / 2)
  return quicker.reduce((sum, time) => sum + time, 0) / quicker.length
}

/** Alternates between measuring the app and its baseline, so that other load on the machine affects both. */
export async function measureAlternately(measureOurs: () => Promise<number>, measurePlain: () => Promise<number>) {
  const [ours, plain]: [number[], number[]] = [[], []]
  for (let round = 0; round < ROUNDS; round++) {
    ours.push(await measureOurs())
    plain.push(await measurePlain())
  }
  if (process.env.VERBOSE) console.log({ours, plain})
  return {ours: undisturbed(ours), ratio: undisturbed(ours) / undisturbed(plain)}
}
