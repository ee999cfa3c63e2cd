import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {fetchInTurn} from '#/downloads/transfer/giving-way'

let isEditionComing = false
vi.mock('#/downloads/state/read-state', () => ({read: () => isEditionComing}))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  isEditionComing = false
})

/** Fetches covers that take so long each; gives the names of those that have begun so far. */
function fetchCovers(names: string[], duration: number, lookedAt: string[] = []) {
  const begun: string[] = []
  const fetchCover = async (name: string) => {
    begun.push(name)
    await new Promise(resolve => setTimeout(resolve, duration))
  }
  const describe = (name: string) => ({givesWay: true, isLookedAt: lookedAt.includes(name)}) as ADownloadableFile
  const end = Promise.all(names.map(name => fetchInTurn(describe(name), () => fetchCover(name))))
  return {begun, end}
}

test('on a slow line covers come two at a time, first those that somebody looks at, and one by one beside an edition', async () => {
  const {begun, end} = fetchCovers(['a', 'b', 'c', 'd', 'e', 'f'], 2000, ['d'])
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

test('a cover that doesn’t come lets others pass', async () => {
  const {begun, end} = fetchCovers(['a', 'b', 'c', 'd'], 60_000)
  await vi.advanceTimersByTimeAsync(11_000)
  expect(begun).toEqual(['a', 'b', 'c', 'd'])
  await vi.runAllTimersAsync()
  await end
})

test('a fast line brings more and more at once, and the next one has to prove itself', async () => {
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
