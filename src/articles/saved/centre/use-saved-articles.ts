import {useInfiniteQuery} from '@tanstack/react-query'
import {useEffect, useMemo} from 'react'
import {useSelector} from 'react-redux'

import {logMarkerFailure, logMarkerSuccess} from '#/articles/saved/markers/marker-log'
import {isBackendProblem} from '#/backend/articles/backend-problem'
import {requestBookmarkedArticleList} from '#/backend/articles/marker-calls'
import {logout} from '#/backend/user/user-info-actions'
import {selectLoggedIn, selectSubscriptionId} from '#/backend/user/user-selectors'
import {Store} from '#/core/store/store'

import {getListKey, getShownArticles, refreshList} from './saved-list'

async function fetchPage({pageParam, signal}: {pageParam: string; signal: AbortSignal}) {
  try {
    return await requestBookmarkedArticleList(pageParam, signal)
  } catch (error) {
    if (signal.aborted) throw error
    logMarkerFailure('BOOKMARKED_ARTICLES_LIST_FETCHING_FAILURE', error)
    // The backend no longer takes the reader for signed in.
    if (isBackendProblem(error) && error.status === 401) void Store.dispatch(logout())
    throw error
  }
}

/** What the reader who is signed in has saved, page by page. */
export function useSavedArticles() {
  const isLoggedIn = useSelector(selectLoggedIn)
  const subscriptionId = useSelector(selectSubscriptionId)
  const key = useMemo(() => getListKey(subscriptionId), [subscriptionId])
  const query = useInfiniteQuery({
    queryKey: key,
    queryFn: fetchPage,
    initialPageParam: '',
    getNextPageParam: ({nextPageReference}) => nextPageReference,
    enabled: isLoggedIn,
    retry: false,
    refetchOnMount: 'always',
    refetchOnWindowFocus: false,
  })
  const {data, dataUpdatedAt, refetch} = query
  useEffect(() => {
    if (dataUpdatedAt) logMarkerSuccess('BOOKMARKED_ARTICLES_LIST_FETCHING_SUCCESS', {})
  }, [dataUpdatedAt])
  const articles = useMemo(() => getShownArticles(data), [data])
  return {...query, key, isLoggedIn, articles, refresh: () => (isLoggedIn ? refreshList(key, refetch) : undefined)}
}
