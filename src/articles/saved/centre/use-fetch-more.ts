import {useEffect, useEffectEvent, useRef} from 'react'

import type {useSavedArticles} from './use-saved-articles'

type List = Pick<
  ReturnType<typeof useSavedArticles>,
  'dataUpdatedAt' | 'isFetching' | 'isFetchingNextPage' | 'hasNextPage' | 'fetchNextPage'
>

/**
 * Returns the `onEndReached` handler, which the list calls only once per end. If the list is being reloaded at that time, the
 * next page is requested as soon as the current page is loaded, not after the whole reload. The other pages are reloaded at the
 * next visit.
 */
export function useFetchMore({dataUpdatedAt, isFetching, isFetchingNextPage, hasNextPage, fetchNextPage}: List) {
  const isAwaited = useRef(false)
  const goOn = useEffectEvent(() => {
    if (isAwaited.current && hasNextPage) void fetchNextPage()
    isAwaited.current = false
  })
  useEffect(() => goOn(), [dataUpdatedAt, isFetching])
  return () => {
    if (!hasNextPage || isFetchingNextPage) return
    if (isFetching) isAwaited.current = true
    else void fetchNextPage()
  }
}
