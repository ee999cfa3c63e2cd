import {describe, expect, it} from 'vitest'

import {ELanguage} from '#/core/config/languages'
import {createI18nService} from '#/i18n/i18n-service'
import {getLanguage} from '#/i18n/languages/languages'
import {english} from '#/i18n/texts/en/english'
import type {Translations} from '#/i18n/translations'
import {i18n} from '#title/texts'

const rows = (table: Translations, path = ''): [string, string][] =>
  Object.entries(table).flatMap(([name, value]) =>
    typeof value === 'string' ? [[path + name, value] as [string, string]] : rows(value, `${path}${name}.`),
  )
const englishRows = rows(english)

describe.each(Object.values(ELanguage))('texts in the language %s', language => {
  const texts = new Map(rows(getLanguage(language)!.texts))

  it('all texts have the same placeholders and trailing spaces as in English', () => {
    const placeholders = (text: string) => text.match(/\{\{\w+\}\}/g)?.sort()
    for (const [key, text] of englishRows) {
      const translated = texts.get(key)
      if (translated === undefined || key === 'settings.editions.content.edition.zero') continue
      expect(placeholders(translated), key).toEqual(placeholders(text))
      if (text.endsWith(' ')) expect(translated, key).toMatch(/ $/)
    }
  })
})

describe('translating a key', () => {
  const speak = (defaultLanguage: string, languageTag = 'en-GB') =>
    createI18nService({
      defaultLanguage,
      preferredLocales: () => [{languageTag}],
      getTable: code => getLanguage(code)?.texts,
      layer: i18n,
    }).t

  it.each([
    ['de', 'errors.titles.T08', {}, 'Kein Internet'],
    ['de', 'folvia.title', {}, 'Prospekten'],
    ['de', 'archive.deleteButton.counting', {count: 0}, '0 Downloads ausgewählt'],
    ['de', 'discovery.setup', {}, 'Einrichten'],
    ['fr', 'settings.editions.content.edition', {memory: '2 MB', count: 0}, "Usage actuel: 2 MB (pas d'édition téléchargée)"],
    ['fr', 'settings.editions.content.edition', {memory: '2 MB', count: 2}, 'Usage actuel: 2 MB (2 éditions téléchargées)'],
    ['nl', 'archive.nav.deleteTitle', {}, ''],
    ['nl', 'archive.deleteButton.counting', {count: 1}, 'Verwijder 1 krant'],
    ['it', 'viewer.nav.title.dualPage', {leftPageNb: 2, rightPageNb: 3, numberOfPages: 40}, '2-3 di 40'],
    ['it', 'captions.page', {currentPageNumber: 1, numberOfPages: 9}, 'Pagina 1 di 9'],
  ])('returns the text in the language %s for the key "%s" with %j: "%s"', (language, key, options, text) =>
    expect(speak(language)(key, options)).toBe(text),
  )

  it.each([
    ['de-AT', 'loading', 'Wird geladen'],
    ['de-AT', 'discovery.setup', 'Einrichten'],
    ['nl-BE', 'modals.mediaPlayer.defaultError.title', 'Er is iets misgegaan.'],
    ['fr-BE', 'cardlists.nav.buttons.back.label', 'Back'],
    ['xx-XX', 'loading', 'Loading'],
  ])('returns the text in the device language %s for the key "%s": "%s"', (tag, key, text) =>
    expect(speak('', tag)(key)).toBe(text),
  )
})
