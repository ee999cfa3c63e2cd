import {create} from 'zustand'

import type {AdRequest, EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'

interface InterstitialCacheEntry {
  status: 'loaded' | 'failed'
  /** Time at which the advertisement was loaded or failed to load. */
  timestamp: number
  provider: EAdvertisementsProvider
}

export type InterstitialCache = Readonly<Record<string, InterstitialCacheEntry>>

interface LoadStore {
  /** Advertisements that still have to be loaded. */
  queue: AdRequest[]
  /** The result of each request, by ad unit id. */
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

const HOUR_MILLIS = 3_600_000

/** Returns the cached result of the request for an ad unit. Results expire after an hour. */
export function getValidEntry(cache: InterstitialCache, adUnitId: string) {
  const entry = Object.hasOwn(cache, adUnitId) ? cache[adUnitId] : undefined
  const isValid = entry && Date.now() - entry.timestamp < HOUR_MILLIS
  return isValid ? entry : undefined
}

/** Returns the ids of the ad units whose cached results haven't expired, for one provider or for all. */
export const getCachedAdUnitIds = (cache: InterstitialCache, provider?: EAdvertisementsProvider) =>
  Object.keys(cache).filter(id => {
    const entry = getValidEntry(cache, id)
    return entry && (!provider || entry.provider === provider)
  })
