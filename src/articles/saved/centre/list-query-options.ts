import type {QueryFunctionContext} from '@tanstack/query-core'

import {logMarkerFailure} from '#/articles/saved/markers/marker-log'
import {isBackendProblem} from '#/backend/articles/backend-problem'
import {type BookmarkedArticlePage, requestBookmarkedArticleList} from '#/backend/articles/marker-calls'
import {logout} from '#/backend/user/user-info-actions'
import {Store} from '#/core/store/store'

import {isSavedArticle, insertPageIfReloaded} from './saved-list'

/** Stops the requests if the backend refers to a further page after each one. Nobody has saved so many videos in a row. */
const MAX_PAGES_WITHOUT_ARTICLES = 100

/** Saved videos aren't listed, so a page of the list may be empty. This requests further pages until one contains an article. */
async function requestPageWithArticles(signal: AbortSignal, ...requestedReferences: string[]): Promise<BookmarkedArticlePage> {
  const page = await requestBookmarkedArticleList(requestedReferences.at(-1), signal)
  const {data = [], nextPageReference: nextReference} = page
  // A repeated reference would lead to endless requests.
  const isLastPage =
    !nextReference || requestedReferences.includes(nextReference) || requestedReferences.length === MAX_PAGES_WITHOUT_ARTICLES
  // The list requests further pages as long as its last one has a reference.
  if (isLastPage) return {data}
  if (data.some(isSavedArticle)) return page
  const followingPage = await requestPageWithArticles(signal, ...requestedReferences, nextReference)
  return {...followingPage, data: [...data, ...(followingPage.data ?? [])]}
}

async function fetchPage({queryKey, pageParam, signal}: QueryFunctionContext<readonly unknown[], string>) {
  try {
    const page = await requestPageWithArticles(signal, pageParam)
    // When the list is reloaded, TanStack Query requests all pages again, and keeps the old list until it has received the last
    // page. `insertPageIfReloaded` displays each new page at once.
    if (!signal.aborted) insertPageIfReloaded(queryKey, pageParam, page)
    return page
  } catch (error) {
    if (signal.aborted) throw error
    logMarkerFailure('BOOKMARKED_ARTICLES_LIST_FETCHING_FAILURE', error)
    // The backend no longer accepts the user's login.
    if (isBackendProblem(error) && error.status === 401) void Store.dispatch(logout())
    throw error
  }
}

/** Query options that load the list page by page. */
export const listQueryOptions = {
  queryFn: fetchPage,
  initialPageParam: '',
  getNextPageParam: ({nextPageReference}: BookmarkedArticlePage) => nextPageReference,
  retry: false,
}
