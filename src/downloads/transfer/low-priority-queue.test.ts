import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {fetchWhenSlotIsFree} from '#/downloads/transfer/low-priority-queue'

let isEditionComing = false
vi.mock('#/downloads/state/select-now', () => ({selectNow: () => isEditionComing}))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  isEditionComing = false
})

/** Fetches covers that take `duration` each. `begun` lists those that were started. */
function fetchCovers(names: string[], duration: number, rank: Record<string, number> = {}) {
  const begun: string[] = []
  const fetchCover = async (name: string) => {
    begun.push(name)
    await new Promise(resolve => setTimeout(resolve, duration))
  }
  const describe = (name: string) => ({isLowPriority: true, rank: rank[name] ?? 0}) as ADownloadableFile
  const end = Promise.allSettled(names.map(name => fetchWhenSlotIsFree(describe(name), () => fetchCover(name))))
  return {begun, end}
}

test('fetches two covers at a time over a slow connection, and only one during a download', async () => {
  const {begun, end} = fetchCovers(['a', 'b', 'c', 'd', 'e', 'f'], 2000, {c: 1, d: 2})
  await vi.advanceTimersByTimeAsync(1000)
  expect(begun).toEqual(['a', 'b'])
  await vi.advanceTimersByTimeAsync(2000)
  expect(begun).toEqual(['a', 'b', 'd', 'c'])
  isEditionComing = true
  await vi.advanceTimersByTimeAsync(2000)
  expect(begun).toEqual(['a', 'b', 'd', 'c', 'e'])
  await vi.runAllTimersAsync()
  await end
})

test('fetches the visible covers and only the last 50 others after a fast scroll', async () => {
  const names = Array.from({length: 400}, (_, index) => String(index))
  const {begun, end} = fetchCovers(names, 2000, {100: 1, 200: 2})
  await vi.runAllTimersAsync()
  await end
  expect(begun).toEqual(['0', '1', '200', '100', ...names.slice(-50)])
})

test('starts to fetch the next covers if the current ones take too long', async () => {
  const {begun, end} = fetchCovers(['a', 'b', 'c', 'd'], 60_000)
  await vi.advanceTimersByTimeAsync(11_000)
  expect(begun).toEqual(['a', 'b', 'c', 'd'])
  await vi.runAllTimersAsync()
  await end
})

test('fetches more covers in parallel over a fast connection', async () => {
  for (const _line of ['one', 'other']) {
    const {begun, end} = fetchCovers([...'abcdefghijklmn'], 100)
    await vi.advanceTimersByTimeAsync(50)
    expect(begun).toHaveLength(2)
    await vi.advanceTimersByTimeAsync(200)
    expect(begun).toHaveLength(14)
    await vi.runAllTimersAsync()
    await end
  }
})
