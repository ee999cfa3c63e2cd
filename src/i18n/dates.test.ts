import {afterEach, describe, expect, it} from 'vitest'

import {config} from '#/core/config/config'
import {ELanguage} from '#/core/config/languages'
import {
  formatDateWithLocale,
  getDateFromIsoString,
  isValidDateString,
  potentialImplicitTimeZoneDateStringToDate,
  transformCountToDays,
} from '#/i18n/dates'

const sunday = new Date(2024, 2, 3, 18, 5)

describe('formatDateWithLocale', () => {
  const {defaultLanguage} = config
  afterEach(() => void (config.defaultLanguage = defaultLanguage))

  it.each([
    [undefined, 'Sunday, 3 March 2024'],
    [ELanguage.ENGLISH, 'Sunday, 3 March 2024'],
    [ELanguage.FRENCH, 'Dimanche, 3 mars 2024'],
    [ELanguage.DUTCH, 'Zondag, 3 maart 2024'],
    [ELanguage.GERMAN, 'Sonntag, 3 März 2024'],
    [ELanguage.ITALIAN, 'Domenica, 3 marzo 2024'],
  ])('formats a date in the language %s as "%s"', (language, text) => {
    config.defaultLanguage = language
    expect(formatDateWithLocale(sunday, config.dateFormatting.mainPublicationDateFormat, true)).toBe(text)
  })

  it('formats a date with each configured pattern', () => {
    const {dateFormatting} = config
    expect(
      Object.values({...dateFormatting, card: 'd LLLL yyyy • h:mm a'}).map(pattern => formatDateWithLocale(sunday, pattern)),
    ).toEqual([
      'Sunday, 3 March 2024',
      'Sunday,',
      '3 March 2024',
      'Sunday, 3 March',
      'Sunday, 3 March',
      'Sun, 3 Mar',
      'March 2024',
      'Sun Mar 3 2024',
      '3 March 2024 • 6:05 PM',
    ])
  })

  it('returns an empty string for an empty pattern, and undefined for an invalid date', () => {
    const broken = new Date(NaN)
    expect(formatDateWithLocale(broken, '')).toBe('')
    expect([formatDateWithLocale(broken, 'd'), formatDateWithLocale(sunday, 'n'), formatDateWithLocale(sunday)]).toEqual([
      undefined,
      undefined,
      undefined,
    ])
  })
})

describe('parsing dates from the backend', () => {
  const {TZ} = process.env
  afterEach(() => void (process.env.TZ = TZ))

  it.each(['Pacific/Auckland', 'America/Los_Angeles', 'UTC'])('returns the same calendar day in the time zone %s', zone => {
    process.env.TZ = zone
    for (const text of ['2024-03-05', '2024-03-05T23:30:00Z', '2024-03-05T00:10:00+14:00']) {
      expect(getDateFromIsoString(text)).toEqual(new Date(2024, 2, 5))
    }
    expect(getDateFromIsoString('')).toEqual(new Date(NaN))
  })

  it.each([
    ['2024-03-05T10:00:00', '2024-03-05T10:00:00.000Z'],
    ['2024-03-05T10:00:00Z', '2024-03-05T10:00:00.000Z'],
    ['2024-03-05T10:00:00+02:00', '2024-03-05T08:00:00.000Z'],
  ])('interprets the date string %s as the time %s', (text, instant) => {
    process.env.TZ = 'Asia/Tokyo'
    expect(potentialImplicitTimeZoneDateStringToDate(text).toISOString()).toBe(instant)
  })

  it.each([
    ['2024-03-05T10:00:00Z', true],
    ['1709632800000', false],
    ['soon', false],
    ['1970-01-01T00:00:00Z', false],
    ['', false],
    [undefined, false],
  ])('accepts the date string %s: %s', (text, valid) => expect(isValidDateString(text)).toBe(valid))
})

it.each([
  ['day', 3],
  ['week', 21],
  ['month', 90],
  ['year', 1095],
  ['decade', 3],
])('converts 3 × "%s" to %i days', (period, days) => expect(transformCountToDays(period, 3)).toBe(days))
