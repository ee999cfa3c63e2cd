/** Prefix of the query keys for the lists of saved articles. A logout resets all queries with this prefix. */
export const SAVED_LISTS = 'bookmarkedArticleList'
