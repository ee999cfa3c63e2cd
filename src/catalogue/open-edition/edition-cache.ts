import type {OpenEdition} from './open-edition.types'

/** The edition that is being read, and another one with an open article or recording. */
const CACHE_SIZE = 2

const cache = new Map<string, OpenEdition>()

export const getCachedEdition = (publicationId: string) => cache.get(publicationId)

/** Keeps the most recently used editions in memory. */
export function cacheEdition(publicationId: string, edition: OpenEdition) {
  cache.delete(publicationId)
  cache.set(publicationId, edition)
  for (const oldest of cache.keys()) {
    if (cache.size <= CACHE_SIZE) break
    cache.delete(oldest)
  }
}

/** The next `openEdition()` reads the files again. */
export const dropCachedEdition = (publicationId: string) => void cache.delete(publicationId)
