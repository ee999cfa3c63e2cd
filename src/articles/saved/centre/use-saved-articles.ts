import {useInfiniteQuery} from '@tanstack/react-query'
import {useEffect, useMemo} from 'react'
import {useSelector} from 'react-redux'

import {logMarkerSuccess} from '#/articles/saved/markers/marker-log'
import {selectLoggedIn, selectSubscriptionId} from '#/backend/user/user-selectors'

import {listQueryOptions} from './list-query-options'
import {getListKey, getShownArticles, reloadListFromFirstPage} from './saved-list'

/** Loads the saved articles of the signed-in user page by page. */
export function useSavedArticles() {
  const isLoggedIn = useSelector(selectLoggedIn)
  const subscriptionId = useSelector(selectSubscriptionId)
  const key = useMemo(() => getListKey(subscriptionId), [subscriptionId])
  const query = useInfiniteQuery({
    ...listQueryOptions,
    queryKey: key,
    enabled: isLoggedIn,
    refetchOnMount: 'always',
    refetchOnWindowFocus: false,
  })
  const {data, dataUpdatedAt, refetch} = query
  useEffect(() => {
    if (dataUpdatedAt) logMarkerSuccess('BOOKMARKED_ARTICLES_LIST_FETCHING_SUCCESS', {})
  }, [dataUpdatedAt])
  const articles = useMemo(() => getShownArticles(data), [data])
  const reloadFromFirstPage = async () => {
    if (isLoggedIn) await reloadListFromFirstPage(key, refetch)
  }
  return {...query, key, isLoggedIn, articles, reloadFromFirstPage}
}
