import type {LoadedEdition} from './load-edition.types'

/** Two editions can be in use at the same time: the one that is being read, and one whose article or recording is open. */
const CACHE_SIZE = 2

const cache = new Map<string, LoadedEdition>()

export const getCachedEdition = (publicationId: string) => cache.get(publicationId)

/** Keeps the most recently used editions in memory. */
export function cacheEdition(publicationId: string, edition: LoadedEdition) {
  cache.delete(publicationId)
  cache.set(publicationId, edition)
  for (const oldestId of cache.keys()) {
    if (cache.size <= CACHE_SIZE) break
    cache.delete(oldestId)
  }
}

/** Removes an edition from the cache, so that the next `loadEdition()` reads its files again. */
export const dropCachedEdition = (publicationId: string) => void cache.delete(publicationId)
