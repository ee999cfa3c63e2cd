import {format} from 'date-fns/format'

import {config} from '#/core/config/config'
import {english} from '#/i18n/languages/english'
import {getLanguage} from '#/i18n/languages/languages'

/** Dates follow the fixed language alone, not the device's. */
const getLocale = () => (getLanguage(config.defaultLanguage ?? '') ?? english).dates

/** Nothing when the date can't be written by the pattern. */
export function formatDateWithLocale(date: Date | number, pattern?: string, capitalise = false): string | undefined {
  if (pattern === '') return ''
  try {
    const text = format(date, pattern!, {locale: getLocale()})
    return capitalise ? text.charAt(0).toUpperCase() + text.slice(1) : text
  } catch {
    return undefined
  }
}

/** The calendar day that the text names, whatever its time and the device's time zone. */
export function getDateFromIsoString(text: string): Date {
  const [, year = NaN, month = NaN, day = NaN] = /^(\d{4}).(\d{2}).(\d{2})/.exec(text)?.map(Number) ?? []
  return new Date(year, month - 1, day)
}

export const convertStringToDate = (text: string) => new Date(text)

/** A text without a time zone is read as UTC. */
export function potentialImplicitTimeZoneDateStringToDate(text: string): Date {
  const date = new Date(`${text}Z`)
  return Number.isNaN(date.getTime()) ? new Date(text) : date
}

/** A bare number, such as a timestamp, is no date text; neither is the beginning of all time, which stands for none. */
export const isValidDateString = (text?: string | null): boolean => !!text && !/^\d+$/.test(text) && !!Date.parse(text)

export const getTimeFromNowDateObject = (milliseconds: number) => new Date(Date.now() + milliseconds)

const DAYS: Readonly<Record<string, number>> = {day: 1, week: 7, month: 30, year: 365}

export const transformCountToDays = (period: string, count: number) => count * (DAYS[period] ?? 1)
