import {describe, expect, it} from 'vitest'

import {createI18nService, type I18nSetup} from '#/i18n/i18n-service'
import type {Translations} from '#/i18n/translations'

const tables: Record<string, () => Translations> = {
  en: () => ({
    loading: 'Loading',
    onlyEnglish: 'Only here',
    empty: '',
    greeting: 'Hello {{name}}, {{name}}!',
    days: {zero: '{{count}} days', one: '{{count}} day', other: '{{count}} days'},
    nav: {title: 'Home', back: {label: 'Back', aLabel: 'Go back'}},
  }),
  fr: () => ({loading: 'Chargement'}),
  de: () => ({loading: 'Laden', onlyGerman: 'Nur hier'}),
}

const service = (setup: Partial<I18nSetup> = {}) =>
  createI18nService({defaultLanguage: 'en', preferredLocales: () => [], getTable: language => tables[language]?.(), ...setup})

describe('selecting the language', () => {
  it.each([
    [['fr-BE', 'en-GB'], 'Chargement'],
    [['de-Latn-AT'], 'Laden'],
    [['es-ES'], 'Loading'],
    [[], 'Loading'],
  ])('uses the device languages %j if no language is configured', (tags, text) => {
    const {t} = service({defaultLanguage: '', preferredLocales: () => tags.map(languageTag => ({languageTag}))})
    expect(t('loading')).toBe(text)
    expect(t('onlyEnglish')).toBe('Only here')
  })

  it('ignores the device languages if a language is configured', () => {
    const {t, translations} = service({defaultLanguage: 'de', preferredLocales: () => [{languageTag: 'fr'}]})
    expect(t('loading')).toBe('Laden')
    expect(t('onlyEnglish', {defaultValue: 'none'})).toBe('none')
    expect(Object.keys(translations)).toEqual(['de'])
  })
})

describe('translating a key', () => {
  const {t} = service()

  it.each([0, 1, 2, 5])('uses the right plural form for %i', count => {
    expect(t('days', {count})).toBe(count === 1 ? '1 day' : `${count} days`)
  })

  it('replaces placeholders without a value with an empty string', () => {
    expect(t('greeting', {name: "$& $1 {{count}} $'"})).toBe("Hello $& $1 {{count}} $', $& $1 {{count}} $'!")
    expect(t('greeting')).toBe('Hello , !')
    expect(t('unknown', {defaultValue: 'Hi {{name}}', name: 'Ada'})).toBe('Hi Ada')
  })

  it('falls back to the alternative keys, then to the default value', () => {
    expect(t('a.b', {defaults: [{scope: 'c'}, {scope: 'nav.title'}, {scope: 'loading'}], defaultValue: 'x'})).toBe('Home')
    expect(t('a.b', {defaults: [{scope: 'c'}], defaultValue: ''})).toBe('')
    expect(t('empty', {defaultValue: 'x'})).toBe('')
  })

  it.each(['nav', 'days', 'nav.', '', 'nav.title.more', 'constructor', 'loading.length', 'nav.back'])(
    'returns the key in brackets if there is no text for "%s"',
    key => {
      expect(t(key)).toBe(`[${key}]`)
      expect(t(key, {defaultValue: 'x'})).toBe('x')
    },
  )
})

it('overrides the standard texts with the newspaper’s own texts', () => {
  const table = tables.en!()
  const {t} = service({
    getTable: () => table,
    layer: {en: {nav: {back: {label: 'Kiosk'}, extra: 'New'}, days: 'Days', loading: {short: '…'}}},
  })
  expect([t('nav.back.label'), t('nav.back.aLabel'), t('nav.extra'), t('nav.title')]).toEqual(['Kiosk', 'Go back', 'New', 'Home'])
  expect([t('days', {count: 1}), t('loading.short')]).toEqual(['Days', '…'])
  expect(table).toEqual(tables.en!())
})
