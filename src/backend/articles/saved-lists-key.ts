/** First part of the query keys for the lists of saved articles. A logout resets all of them. */
export const SAVED_LISTS = 'bookmarkedArticleList'
