import {useEffect, useEffectEvent, useRef} from 'react'

import type {useSavedArticles} from './use-saved-articles'

type List = Pick<
  ReturnType<typeof useSavedArticles>,
  'dataUpdatedAt' | 'isFetching' | 'isFetchingNextPage' | 'hasNextPage' | 'fetchNextPage'
>

/**
 * For the end of the list, which says only once that the reader has reached it. While the list is fetched again, he waits for
 * the page that is on its way, not for all of them: the others come with his next visit.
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
