import {afterEach, expect, test, vi} from 'vitest'

import {withMemoryFallback} from './memory-fallback'
import {createMemoryStore} from './memory-store'

afterEach(() => void vi.restoreAllMocks())

test('retries a failed read of the stored values', async () => {
  const stored = createMemoryStore()
  await stored.setItem('a', '1')
  vi.spyOn(stored, 'getItem').mockRejectedValueOnce(new Error('closing'))
  expect(await withMemoryFallback(stored).getItem('a')).toBe('1')
})

test('uses an empty store in memory if the stored values can’t be read', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const brokenStore = createMemoryStore()
  await brokenStore.setItem('a', '1')
  brokenStore.getItem = async () => Promise.reject(new Error('file is not a database'))
  const store = withMemoryFallback(brokenStore)
  expect(await store.getItem('a')).toBeNull()
  await store.setItem('b', '2')
  expect(await store.multiGet(['a', 'b'])).toEqual([null, '2'])
  expect(await brokenStore.getAllKeys()).toEqual(['a'])
})
