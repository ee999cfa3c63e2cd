const millisecondsOfDay = 24 * 60 * 60 * 1000

const pad = (value: number) => String(value).padStart(2, '0')

/** Returns the local calendar day as midnight UTC, because publication dates have no time zone. */
const dayOf = (now: Date) => Date.UTC(now.getFullYear(), now.getMonth(), now.getDate())

export function daysFrom(now: Date, days: number) {
  const date = new Date(dayOf(now) + days * millisecondsOfDay)
  return `${date.getUTCFullYear()}-${pad(date.getUTCMonth() + 1)}-${pad(date.getUTCDate())}`
}

export const countDays = (from: Date, to: Date) => (dayOf(to) - dayOf(from)) / millisecondsOfDay

/**
 * Returns the publication date of the newspaper at this index in the main list, where 0 is today's newspaper. The list contains
 * only one Sunday edition, so the second Sunday is skipped.
 */
export function publicationDay(now: Date, index: number) {
  const sundayAgo = now.getDay()
  const secondSundayAgo = sundayAgo + 7
  return daysFrom(now, -(index >= secondSundayAgo && index < 9 ? index + 1 : index))
}
