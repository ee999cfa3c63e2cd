import {useEffect, useEffectEvent, useRef} from 'react'

import type {useSavedArticles} from './use-saved-articles'

type List = Pick<
  ReturnType<typeof useSavedArticles>,
  'dataUpdatedAt' | 'isFetching' | 'isFetchingNextPage' | 'hasNextPage' | 'fetchNextPage'
>

/**
 * Returns a handler for `onEndReached`, which the list calls only once at its end. So a call during a reload isn't dropped: more
 * articles are requested as soon as the current response is received. This cancels the rest of the reload, which is repeated when
 * the user returns to the list.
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
