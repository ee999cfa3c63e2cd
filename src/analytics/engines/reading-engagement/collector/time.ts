/** Returns the time between two ISO dates in seconds. */
export function getDeltaTime(one: string, other: string) {
  const seconds = Math.abs(Date.parse(other) - Date.parse(one)) / 1000
  if (Number.isNaN(seconds)) throw new TypeError(`getDeltaTime: "${one}" or "${other}" is not a valid date`)
  return seconds
}

/** Limits a percentage to the range from 0 to 100. */
export const normalisePercentage = (percentage: number) => (percentage > 0 ? Math.min(percentage, 100) : 0)
