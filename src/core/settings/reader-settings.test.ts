import {expect, test} from 'vitest'

import {config} from '#/core/config/config'
import {EReadingFormat} from '#/core/config/reading-formats'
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

test('replaces a stored reading format that the app no longer offers', () => {
  const restore = (preferredReadingFormat: string) =>
    settingsSlice.restore({...defaultSettingsState, preferredReadingFormat}).preferredReadingFormat
  expect(restore('DaziDar')).toBe('Replica')
  config.readingFormat.availableFormats = [EReadingFormat.REPLICA, EReadingFormat.NEXTGEN]
  expect(restore('DaziDar')).toBe('DaziDar')
  config.readingFormat.availableFormats = [EReadingFormat.REPLICA]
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
