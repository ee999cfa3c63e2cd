import {useEffect, useEffectEvent, useRef} from 'react'

import type {useSavedArticles} from './use-saved-articles'

type List = Pick<
  ReturnType<typeof useSavedArticles>,
  'dataUpdatedAt' | 'isFetching' | 'isFetchingNextPage' | 'hasNextPage' | 'fetchNextPage'
>

/**
 * Returns a handler for `onEndReached`, which the list calls only once when the user reaches the end. A reload requests all pages
 * again, one after the other. If the user reaches the end meanwhile, they only wait for the current page: the request for more
 * articles cancels the rest of the reload, which is repeated when the user returns to the list.
 */
export function useFetchMore({dataUpdatedAt, isFetching, isFetchingNextPage, hasNextPage, fetchNextPage}: List) {
  const isFetchPending = useRef(false)
  const fetchIfPending = useEffectEvent(() => {
    if (isFetchPending.current && hasNextPage) void fetchNextPage()
    isFetchPending.current = false
  })
  // The pages of a reload are inserted into the list one by one. Each of them changes `dataUpdatedAt`, so the pending request
  // starts as soon as the current page has been received.
  useEffect(() => fetchIfPending(), [dataUpdatedAt, isFetching])
  return () => {
    if (!hasNextPage || isFetchingNextPage) return
    if (isFetching) isFetchPending.current = true
    else void fetchNextPage()
  }
}
