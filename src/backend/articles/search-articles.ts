import {ApiManager} from '#/backend/data-client'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {config} from '#/core/config/config'
import {defaultPagination, SearchSortBy} from '#/core/config/groups/articles'
import type {EReadingFormat} from '#/core/config/reading-formats'
import {PLATFORM_NAME, PLATFORM_VERSION} from '#/core/constants'
import {getDeviceFamily} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {listOf, record} from '#/core/lenient-schema'
import {createUuid} from '#/platform/uuid'

import {hasKeys} from './backend-problem'
import {withSession} from './with-session'

export interface SearchRequest {
  q: string
  /** Download tokens. Each one identifies a publication list, and only the editions in these lists are searched. */
  contentGroups: string[]
  preferredFormat: EReadingFormat
  page: number
  /** Limits the search to one edition. */
  publicationId?: string
}

export interface FoundArticle extends Record<string, unknown> {
  publicationId: number
  contentPackageId: number
  publicationPageId: number
  contentId: number
  contentReference?: string
}

export interface SearchResponse {
  totalResults: number
  /** Starts at 1. */
  page: number
  pageSize: number
  totalPages: number
  articles: FoundArticle[]
}

const isSearchAPIError = (value: unknown): value is {title: unknown; status: unknown} =>
  hasKeys(value, ['type', 'title', 'status'])
const isSearchAPIResponse = (value: unknown): value is SearchResponse =>
  hasKeys(value, ['totalResults', 'page', 'pageSize', 'totalPages', 'articles'])

const parseArticles = listOf(record<FoundArticle>())

const isErrorResponse = (body: unknown) =>
  isSearchAPIError(body) && String(body.title).toLowerCase() === 'error' && body.status !== 200

const {pageSize} = defaultPagination
const NO_RESULTS: SearchResponse = {articles: [], page: 0, totalResults: 0, totalPages: 0, pageSize}

/** These headers are also sent to analytics, so they contain no data about the user. */
const getDeviceHeaders = () => ({
  'orb-platform': PLATFORM_NAME,
  'orb-platform-version': PLATFORM_VERSION,
  'orb-device-family': getDeviceFamily(),
  'orb-trace-id': createUuid(),
})

/** Returns one page of search results. Throws the backend's error description if the search is refused. */
export async function requestSearchArticleList(request: SearchRequest, signal?: AbortSignal): Promise<SearchResponse> {
  const {q, contentGroups, preferredFormat, page, publicationId} = request
  if (!q) return NO_RESULTS
  const {sortBy} = config.search.queryParams
  const eventParameters = {query: q, contentGroups, preferredFormat}
  const headers = getDeviceHeaders()
  const query = {
    publications: publicationId,
    q,
    contentGroup: contentGroups,
    preferredFormat,
    page,
    pageSize,
    // The backend sorts by relevance if this parameter is missing.
    sortBy: sortBy === SearchSortBy.RELEVANCE ? undefined : sortBy,
  }
  const response = await withSession(async (sessionHeaders, isRetry) => {
    if (!isRetry) reportEvent(EAnalyticsEvent.SENT_SEARCH_QUERY, {...eventParameters, headers})
    const {body} = await ApiManager.client.send({
      method: 'GET',
      url: `${getBaseUrl()}api/search`,
      query,
      headers: {...headers, ...sessionHeaders},
      signal,
    })
    if (isErrorResponse(body)) throw body
    return body
  })
  if (!isSearchAPIResponse(response)) throw new Error('Unexpected error')
  reportEvent(EAnalyticsEvent.LOADED_SEARCH_RESULTS, eventParameters)
  // In case the response also contains articles of other editions.
  const isInSearchedEdition = (article: FoundArticle) => !publicationId || String(article.publicationId) === publicationId
  return {...response, articles: parseArticles(response.articles)?.filter(isInSearchedEdition) ?? []}
}
