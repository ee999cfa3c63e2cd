import type {articleSummary} from './article-summary'

type ArticleFacts = ReturnType<typeof articleSummary>

interface SavedArticle {
  /** Incremented with each saved article. */
  number: number
  savedAt: string
  article: ArticleFacts
}

/** Stores the saved articles of each subscription. All devices of a user share them. */
export function createSavedArticles() {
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
    /**
     * Returns a page of the saved articles, newest first: up to `count` articles whose number is less than `below`. Unlike an
     * offset, this number stays valid when articles are saved or removed before the next page is requested.
     */
    list(subscriptionId: number, below: number, count: number) {
      const all = [...shelfOf(subscriptionId).values()].sort((a, b) => b.number - a.number)
      const rest = all.filter(saved => saved.number < below)
      const page = rest.slice(0, count)
      return {page, next: rest.length > count ? page.at(-1)!.number : undefined}
    },
  }
}

export type SavedArticles = ReturnType<typeof createSavedArticles>
