/** Returns the time between two ISO dates in seconds. */
export function getDeltaTime(firstDate: string, secondDate: string) {
  const seconds = Math.abs(Date.parse(secondDate) - Date.parse(firstDate)) / 1000
  if (Number.isNaN(seconds)) throw new TypeError(`getDeltaTime: "${firstDate}" or "${secondDate}" is not a valid date`)
  return seconds
}

/** Limits a percentage to the range from 0 to 100. */
export const normalisePercentage = (percentage: number) => (percentage > 0 ? Math.min(percentage, 100) : 0)
