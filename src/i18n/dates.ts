import {format} from 'date-fns/format'

import {config} from '#/core/config/config'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'
import {english} from '#/i18n/languages/english'
import {getLanguage} from '#/i18n/languages/languages'

export const DATE_FORMAT_yyyyMMdd = 'yyyyMMdd'

/** Dates follow the fixed language alone, not the device's. */
export const getLocale = () => (getLanguage(config.defaultLanguage ?? '') ?? english).dates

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

/** In the library's own language; fails on a bad date or pattern. */
export const formatDate = (date: Date | number | string, pattern: string) => format(new Date(date), pattern)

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

export const leftPadDateNumber = (number: number) => String(number).padStart(2, '0')

/** 05/03/2024, or the text itself when it is no date. */
export function dateStringToPaddedDaySlashMonthSlashYear(text: string): string {
  const date = new Date(text)
  if (Number.isNaN(date.getTime())) {
    const error = errorToLogEntry(new Error(`${text} is invalid`), {message: `Could not parse "${text}" into a Date`})
    AppLogger.error({action: 'UNEXPECTED_ERROR', error})
    return text
  }
  return [leftPadDateNumber(date.getDate()), leftPadDateNumber(date.getMonth() + 1), date.getFullYear()].join('/')
}

/** The day in UTC. */
export const dateToYYYYMMDD = (date: Date) =>
  `${date.getUTCFullYear()}${leftPadDateNumber(date.getUTCMonth() + 1)}${leftPadDateNumber(date.getUTCDate())}`

export const getTimeFromNowDateObject = (milliseconds: number) => new Date(Date.now() + milliseconds)

const DAYS: Readonly<Record<string, number>> = {day: 1, week: 7, month: 30, year: 365}

export const transformCountToDays = (period: string, count: number) => count * (DAYS[period] ?? 1)
