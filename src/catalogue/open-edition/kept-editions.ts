import type {OpenEdition} from './open-edition.types'

/** The one that is read, and one beside it of which an article or a recording is open. */
const KEPT = 2

const kept = new Map<string, OpenEdition>()

export const getKeptEdition = (publicationId: string) => kept.get(publicationId)

/** Keeps the editions that were asked for last. */
export function keepEdition(publicationId: string, edition: OpenEdition) {
  kept.delete(publicationId)
  kept.set(publicationId, edition)
  for (const oldest of kept.keys()) {
    if (kept.size <= KEPT) break
    kept.delete(oldest)
  }
}

/** The next one who asks for the edition has its files read anew. */
export const forgetEdition = (publicationId: string) => void kept.delete(publicationId)
