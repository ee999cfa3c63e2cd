import {letters, type Issue, type Letter} from '#sandbox/content/letters'

import {daysFrom} from './publication-days'

export interface PublishedIssue extends Issue {
  key: string
  letter: Letter
  /** The newest has the number 1. */
  number: number
  /** ISO 8601, without a time zone: letters come at breakfast, wherever that is. */
  date: string
}

const find = (key = '') => (Object.hasOwn(letters, key) ? letters[key] : undefined)

export const listIssues = (key: string, now = new Date()): PublishedIssue[] => {
  const letter = find(key)
  return (letter?.issues ?? []).map((issue, place) => ({
    ...issue,
    key,
    letter: letter!,
    number: place + 1,
    date: `${daysFrom(now, -place * letter!.days)}T06:00:00`,
  }))
}

export const findIssue = (key = '', number = '') => listIssues(key)[Number(number) - 1]
