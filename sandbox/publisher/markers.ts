import type {articleFacts} from './article-facts'

type ArticleFacts = ReturnType<typeof articleFacts>

interface SavedArticle {
  /** Rises with every article that is saved. */
  number: number
  savedAt: string
  article: ArticleFacts
}

/** What each reader keeps for later, on whatever device he reads. */
export function createMarkers() {
  const shelves = new Map<number, Map<number, SavedArticle>>()
  let number = 0
  const shelfOf = (subscriptionId: number) => {
    const shelf = shelves.get(subscriptionId) ?? new Map<number, SavedArticle>()
    shelves.set(subscriptionId, shelf)
    return shelf
  }
  return {
    find: (subscriptionId: number, contentId: number) => shelfOf(subscriptionId).get(contentId),
    save: (subscriptionId: number, article: ArticleFacts) =>
      void shelfOf(subscriptionId).set(article.ContentId, {number: ++number, savedAt: new Date().toISOString(), article}),
    remove: (subscriptionId: number, contentId: number) => void shelfOf(subscriptionId).delete(contentId),
    /** The latest first; a page goes on below the number where the one before it ended, whatever came or went since. */
    list(subscriptionId: number, below: number, count: number) {
      const all = [...shelfOf(subscriptionId).values()].sort((a, b) => b.number - a.number)
      const rest = all.filter(saved => saved.number < below)
      const page = rest.slice(0, count)
      return {page, next: rest.length > count ? page.at(-1)!.number : undefined}
    },
  }
}

export type Markers = ReturnType<typeof createMarkers>
