/** Below this word the query client keeps the lists of saved articles; signing out forgets them all. */
export const SAVED_LISTS = 'bookmarkedArticleList'
