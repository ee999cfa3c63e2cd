import {beforeEach, expect, test, vi} from 'vitest'

import {keyValueStore} from '#/platform/key-value-store'

import {getPreferredTheme, setPreference, themeStore} from './theme-preference'

const KEY = 'ThemeSwitcher'
const readStored = async () => JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}').state

beforeEach(async () => {
  await themeStore.setState({userPreference: 'system', mode: 'light'}, true)
})

test('restores the selected theme after a restart', async () => {
  setPreference({userPreference: 'dark', mode: 'light'})
  expect(getPreferredTheme()).toEqual({userPreference: 'dark', mode: 'dark'})
  await vi.waitFor(async () => expect(await readStored()).toEqual({userPreference: 'dark', mode: 'dark'}))

  const stored = (await keyValueStore.getItem(KEY))!
  await themeStore.setState({userPreference: 'system', mode: 'light'}, true)
  await keyValueStore.setItem(KEY, stored)
  await themeStore.persist.rehydrate()
  expect(getPreferredTheme()).toEqual({userPreference: 'dark', mode: 'dark'})
})

test('does not store an unchanged theme again', async () => {
  setPreference({userPreference: 'dark', mode: 'light'})
  await vi.waitFor(async () => expect((await readStored()).userPreference).toBe('dark'))
  const store = vi.spyOn(keyValueStore, 'setItem')
  setPreference({userPreference: 'dark', mode: 'dark'})
  expect(store).not.toHaveBeenCalled()
})

test('rejects an unknown theme', () => {
  expect(() => setPreference({userPreference: 'sepia' as never, mode: 'dark'})).toThrow()
  expect(getPreferredTheme().userPreference).toBe('system')
})

test.each(['{broken', '{"state":{"userPreference":"sepia"},"version":0}'])(
  'ignores the invalid stored theme %s',
  async stored => {
    await keyValueStore.setItem(KEY, stored)
    await themeStore.persist.rehydrate()
    expect(getPreferredTheme()).toEqual({userPreference: 'system', mode: 'light'})
    expect(await keyValueStore.getItem(KEY)).toBe(stored)
  },
)
