import {letters, type Issue, type Letter} from '#sandbox/content/letters'

import {daysFrom} from './publication-days'

export interface PublishedIssue extends Issue {
  key: string
  letter: Letter
  /** 1 is the newest issue. */
  number: number
  /** ISO 8601 without a time zone: newsletters are published in the morning, local time. */
  date: string
}

/** Returns the age of the newest issue and the interval between two issues, in days. */
const rhythmOf = ({weekday}: Letter, now: Date) =>
  weekday === undefined ? {age: 0, step: 1} : {age: (now.getDay() - weekday + 7) % 7, step: 7}

const find = (key = '') => (Object.hasOwn(letters, key) ? letters[key] : undefined)

export function listIssues(key: string, now = new Date()): PublishedIssue[] {
  const letter = find(key)
  if (!letter) return []
  const {age, step} = rhythmOf(letter, now)
  return letter.issues.map((issue, place) => ({
    ...issue,
    key,
    letter,
    number: place + 1,
    date: `${daysFrom(now, -age - place * step)}T06:00:00`,
  }))
}

export const findIssue = (key = '', number = '') => listIssues(key)[Number(number) - 1]
