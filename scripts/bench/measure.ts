/** One measured figure: a ratio, a count or a time that means the same on any machine. */
export interface Measure {
  name: string
  value: number
  unit: string
  /** The most that it should be. */
  aim?: number
}

export const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN
