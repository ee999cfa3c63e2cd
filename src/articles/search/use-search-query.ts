import {useInfiniteQuery} from '@tanstack/react-query'
import {useSelector} from 'react-redux'

import {requestSearchArticleList} from '#/backend/articles/search-articles'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'
import {defaultPagination} from '#/core/config/groups/articles'
import {selectPreferredReadingFormat} from '#/core/settings/reader-settings'

const STALE_AFTER_MILLIS = 5 * 60 * 1000

/** Loads search results page by page, from all editions or from a single one. */
export function useSearchQuery(search: string, edition?: Partial<PublicationIdentifier>) {
  const regionCode = useSelector(selectRegionCode)
  const supplementsCode = useSelector(selectHorsSeriesCode)
  const preferredFormat = useSelector(selectPreferredReadingFormat)
  const publicationId = edition?.publicationId
  // The download token of an edition is the code of the group to which it belongs.
  const contentGroups = publicationId ? [edition.downloadToken || regionCode] : [regionCode, supplementsCode]
  return useInfiniteQuery({
    // Doesn't contain the groups and the format, so a change of the region or the format doesn't repeat the search.
    queryKey: ['searchArticleList', {search, publicationId, sortBy: config.search.queryParams.sortBy}],
    queryFn: ({pageParam: page, signal}) =>
      requestSearchArticleList({q: search, contentGroups, preferredFormat, page, publicationId}, signal),
    initialPageParam: defaultPagination.page,
    getNextPageParam: ({page, totalPages}) => (page < totalPages ? page + 1 : undefined),
    staleTime: STALE_AFTER_MILLIS,
    refetchOnWindowFocus: false,
    retry: 1,
    retryDelay: 1000,
  })
}
