import type {OpenEdition} from './open-edition.types'

/** The edition that is being read, and another one with an open article or recording. */
const KEPT = 2

const kept = new Map<string, OpenEdition>()

export const getKeptEdition = (publicationId: string) => kept.get(publicationId)

/** Keeps the most recently used editions in memory. */
export function keepEdition(publicationId: string, edition: OpenEdition) {
  kept.delete(publicationId)
  kept.set(publicationId, edition)
  for (const oldest of kept.keys()) {
    if (kept.size <= KEPT) break
    kept.delete(oldest)
  }
}

/** The next `openEdition()` reads the files again. */
export const forgetEdition = (publicationId: string) => void kept.delete(publicationId)
