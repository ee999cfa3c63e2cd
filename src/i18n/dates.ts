import {format} from 'date-fns/format'

import {config} from '#/core/config/config'
import {english} from '#/i18n/languages/english'
import {getLanguage} from '#/i18n/languages/languages'

/** Dates are formatted in the configured language, even if the device uses another one. */
const getLocale = () => (getLanguage(config.defaultLanguage ?? '') ?? english).dates

/** Returns undefined if the date or the pattern is invalid. A missing or empty pattern is returned unchanged. */
export function formatDateWithLocale(date: Date | number, pattern?: string, capitalise = false): string | undefined {
  if (!pattern) return pattern
  try {
    const text = format(date, pattern, {locale: getLocale()})
    return capitalise ? text.charAt(0).toUpperCase() + text.slice(1) : text
  } catch {
    return undefined
  }
}

/** Returns the calendar day in the string, and ignores its time and time zone. */
export function getDateFromIsoString(text: string): Date {
  const [, year = NaN, month = NaN, day = NaN] = /^(\d{4}).(\d{2}).(\d{2})/.exec(text)?.map(Number) ?? []
  return new Date(year, month - 1, day)
}

export const convertStringToDate = (text: string) => new Date(text)

/** Strings without a time zone are parsed as UTC. */
export function potentialImplicitTimeZoneDateStringToDate(text: string): Date {
  const date = new Date(`${text}Z`)
  return Number.isNaN(date.getTime()) ? new Date(text) : date
}

/** Returns false for plain numbers, such as timestamps, and for 1 January 1970, which stands for a missing date. */
export const isValidDateString = (text?: string | null): boolean => !!text && !/^\d+$/.test(text) && !!Date.parse(text)

export const getTimeFromNowDateObject = (milliseconds: number) => new Date(Date.now() + milliseconds)

const DAYS_PER_PERIOD: Readonly<Record<string, number>> = {day: 1, week: 7, month: 30, year: 365}

export const transformCountToDays = (period: string, count: number) => count * (DAYS_PER_PERIOD[period] ?? 1)
