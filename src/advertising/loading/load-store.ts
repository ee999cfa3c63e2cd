import {create} from 'zustand'

import type {AdRequest, EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'

interface InterstitialCacheEntry {
  status: 'loaded' | 'failed'
  /** When the status was set. */
  timestamp: number
  provider: EAdvertisementsProvider
}

export type InterstitialCache = Readonly<Record<string, InterstitialCacheEntry>>

interface LoadStore {
  /** Advertisements to be loaded. */
  queue: AdRequest[]
  /** Results of loading, by ad unit id. */
  cache: InterstitialCache
  replaceQueue: (requests: AdRequest[]) => void
  removeFromQueue: (requests: AdRequest[]) => void
  updateCache: (adUnitId: string, entry: InterstitialCacheEntry) => void
  removeFromCache: (adUnitIds: string[]) => void
}

export const useLoadStore = create<LoadStore>((set, get) => ({
  queue: [],
  cache: {},
  replaceQueue: requests => set({queue: [...requests]}),
  removeFromQueue(requests) {
    const queue = get().queue.filter(request => !requests.includes(request))
    if (queue.length < get().queue.length) set({queue})
  },
  updateCache: (adUnitId, entry) => set(({cache}) => ({cache: {...cache, [adUnitId]: entry}})),
  removeFromCache: adUnitIds =>
    set(({cache}) => ({cache: Object.fromEntries(Object.entries(cache).filter(([id]) => !adUnitIds.includes(id)))})),
}))

const HOUR = 3_600_000

/** Ignores entries that are older than an hour. */
export function getValidEntry(cache: InterstitialCache, adUnitId: string) {
  const entry = Object.hasOwn(cache, adUnitId) ? cache[adUnitId] : undefined
  return entry && Date.now() - entry.timestamp < HOUR ? entry : undefined
}

/** Ad units of one provider, or of all providers. */
export const getCachedAdUnitIds = (cache: InterstitialCache, provider?: EAdvertisementsProvider) =>
  Object.keys(cache).filter(id => {
    const entry = getValidEntry(cache, id)
    return entry && (!provider || entry.provider === provider)
  })
