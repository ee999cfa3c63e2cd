import {afterEach, expect, test, vi} from 'vitest'

import {withMemoryFallback} from './memory-fallback'
import {createMemoryStore} from './memory-store'

afterEach(() => void vi.restoreAllMocks())

test('keeps using a store if only its first read fails', async () => {
  const stored = createMemoryStore()
  await stored.setItem('a', '1')
  vi.spyOn(stored, 'getItem').mockRejectedValueOnce(new Error('closing'))
  expect(await withMemoryFallback(stored).getItem('a')).toBe('1')
})

test('leaves an unreadable store unchanged and uses memory until the next start', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const broken = createMemoryStore()
  await broken.setItem('a', '1')
  broken.getItem = async () => Promise.reject(new Error('file is not a database'))
  const store = withMemoryFallback(broken)
  expect(await store.getItem('a')).toBeNull()
  await store.setItem('b', '2')
  expect(await store.multiGet(['a', 'b'])).toEqual([null, '2'])
  expect(await broken.getAllKeys()).toEqual(['a'])
})
