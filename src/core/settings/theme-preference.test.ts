import {beforeEach, expect, test, vi} from 'vitest'

import {keyValueStore} from '#/platform/key-value-store'

import {getPreferredTheme, setPreference, themeStore} from './theme-preference'

const KEY = 'ThemeSwitcher'
const readStored = async () => JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}').state

beforeEach(async () => {
  await themeStore.setState({userPreference: 'system', mode: 'light'}, true)
})

test('the choice outlives the run', async () => {
  setPreference({userPreference: 'dark', mode: 'light'})
  expect(getPreferredTheme()).toEqual({userPreference: 'dark', mode: 'dark'})
  await vi.waitFor(async () => expect(await readStored()).toEqual({userPreference: 'dark', mode: 'dark'}))

  const stored = (await keyValueStore.getItem(KEY))!
  await themeStore.setState({userPreference: 'system', mode: 'light'}, true)
  await keyValueStore.setItem(KEY, stored)
  await themeStore.persist.rehydrate()
  expect(getPreferredTheme()).toEqual({userPreference: 'dark', mode: 'dark'})
})

test('what is in force already isn’t stored again', async () => {
  setPreference({userPreference: 'dark', mode: 'light'})
  await vi.waitFor(async () => expect((await readStored()).userPreference).toBe('dark'))
  const store = vi.spyOn(keyValueStore, 'setItem')
  setPreference({userPreference: 'dark', mode: 'dark'})
  expect(store).not.toHaveBeenCalled()
})

test('an unknown name is refused and changes nothing', () => {
  expect(() => setPreference({userPreference: 'sepia' as never, mode: 'dark'})).toThrow()
  expect(getPreferredTheme().userPreference).toBe('system')
})

test.each(['{broken', '{"state":{"userPreference":"sepia"},"version":0}'])(
  'the stored record %s counts as none',
  async stored => {
    await keyValueStore.setItem(KEY, stored)
    await themeStore.persist.rehydrate()
    expect(getPreferredTheme()).toEqual({userPreference: 'system', mode: 'light'})
    expect(await keyValueStore.getItem(KEY)).toBe(stored)
  },
)
