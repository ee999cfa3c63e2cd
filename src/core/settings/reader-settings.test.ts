import {expect, test} from 'vitest'

import {reset} from '#/core/store/root-actions'

import {
  defaultSettingsState,
  selectDoubleTapToClose,
  setAutomaticDownload,
  setDoubleTapToClose,
  setFontSize,
  settingsSlice,
} from './reader-settings'
import {isReadingFormatAvailable, readingFormatI18nKey} from './reading-format-choice'

test('a full reset brings the defaults back', () => {
  const changed = [setFontSize(1.5), setAutomaticDownload({enabled: false, mobileDataEnabled: true})].reduce(
    settingsSlice.reducer,
    defaultSettingsState,
  )
  expect(changed).toMatchObject({fontScale: 1.5, automaticDownload: {enabled: false}})
  expect(settingsSlice.reducer(changed, reset())).toBe(defaultSettingsState)
})

test('the double tap stays off while the title doesn’t offer it', () => {
  const settings = settingsSlice.reducer(defaultSettingsState, setDoubleTapToClose(true))
  expect([settings.doubleTapToClose, selectDoubleTapToClose({settings})]).toEqual([true, false])
})

test('reading formats are told apart', () => {
  expect(['DaziDar', 'HtmlBundle', 'Replica', 'x'].map(readingFormatI18nKey)).toEqual([
    'nextgen',
    'htmlBundle',
    'replica',
    'replica',
  ])
  expect(['replica', 'Replica'].map(isReadingFormatAvailable)).toEqual([false, true])
})
