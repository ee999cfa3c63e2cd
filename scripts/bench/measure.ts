/** One measured figure: a ratio, a count or a time that means the same on any machine. */
export interface Measure {
  name: string
  value: number
  unit: string
  /** The most that it should be. */
  aim?: number
}

export const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

const FEWEST_ROUNDS = 7
const MOST_ROUNDS = 40
/** Of the ratio, over the last rounds. */
const STILL = 0.02

/**
 * Measures ours and what it is compared with in turns, so that a machine that is busy for a while slows both, until the ratio
 * of their medians stands still.
 */
export async function measureInTurns(measureOurs: () => Promise<number>, measurePlain: () => Promise<number>) {
  const [ours, plain, ratios]: number[][] = [[], [], []]
  const isStill = () => {
    const last = ratios!.slice(-5)
    return ratios!.length >= FEWEST_ROUNDS && Math.max(...last) - Math.min(...last) < STILL * last[0]!
  }
  while (ratios!.length < MOST_ROUNDS && !isStill()) {
    ours!.push(await measureOurs())
    plain!.push(await measurePlain())
    ratios!.push(median(ours!) / median(plain!))
  }
  if (process.env.VERBOSE) console.log({ours, plain})
  return {ours: median(ours!), ratio: ratios!.at(-1)!}
}
