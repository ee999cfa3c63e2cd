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

test("resets the user's settings to the defaults after a full reset", () => {
  const changed = [setFontSize(1.5), setAutomaticDownload({enabled: false, mobileDataEnabled: true})].reduce(
    settingsSlice.reducer,
    defaultSettingsState,
  )
  expect(changed).toMatchObject({fontScale: 1.5, automaticDownload: {enabled: false}})
  expect(settingsSlice.reducer(changed, reset())).toBe(defaultSettingsState)
})

test('ignores the setting "double tap to close" if the app doesn\'t offer the gesture', () => {
  const settings = settingsSlice.reducer(defaultSettingsState, setDoubleTapToClose(true))
  expect([settings.doubleTapToClose, selectDoubleTapToClose({settings})]).toEqual([true, false])
})

test('maps reading formats to translation keys', () => {
  expect(['DaziDar', 'HtmlBundle', 'Replica', 'x'].map(readingFormatI18nKey)).toEqual([
    'nextgen',
    'htmlBundle',
    'replica',
    'replica',
  ])
  expect(['replica', 'Replica'].map(isReadingFormatAvailable)).toEqual([false, true])
})
