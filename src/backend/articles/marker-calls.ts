import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {createHttpClient, type HttpClient, type HttpRequest} from '#/backend/requests/http-client'
import {listOf, record, text} from '#/core/lenient-schema'
import {addApiKeyHeader, camelizeKeys} from '#/backend/requests/interceptors'
import {getGeneralPostParameters} from '#/backend/session/device-parameters'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'
import {createUuid} from '#/platform/uuid'

import {requestWithTimeout} from './marker-failures'
import {withSession} from './with-session'

/** Identifies an article in the backend. */
export interface MarkedArticle {
  contentReference: string
  contentId: number
  publicationPageId: number
  publicationIdentifier: {publicationId: string; contentPackageId: string}
}

export type Markers = Partial<Record<string, {timestamp?: string; contentType?: string}>>

export interface BookmarkedArticle extends Record<string, unknown> {
  contentReference?: string
  contentPackageId: number
  publicationId: number
  publicationPageId: number
  contentId: number
  markers?: Markers
  /** The user has removed the article from the displayed list, but can still undo that. */
  isDeleted?: boolean
}

export interface BookmarkedArticlePage {
  data?: BookmarkedArticle[]
  /** Undefined on the last page. */
  nextPageReference?: string
}

const DEFAULT_PAGE_SIZE = 15
const MARKERS = 'api/v2/article/marker'

const shared = {requestInterceptors: [addApiKeyHeader], responseInterceptors: [camelizeKeys]}
const markerClient = createHttpClient({...shared, retries: 1, retryDelay: 1000, neverRetried: [400, 401, 403, 404]})
const overviewClient = createHttpClient(shared)

/**
 * Trace id of the last request that fetched an article's markers, such as its bookmark. Requests that change a marker reuse it.
 */
let traceId = createUuid()

const getHeaders = (trace: string) => ({
  'orb-platform': getGeneralPostParameters().model,
  'orb-platform-version': device.appVersion,
  'orb-device-family': device.system,
  'orb-subscription-id': String(selectSubscriptionId(Store.getState() ?? {})),
  'orb-client-identifier': `${buildSettings.CLIENT}-${buildSettings.BRAND}`.toUpperCase(),
  'orb-trace-id': trace,
})

type Call = Pick<HttpRequest, 'method' | 'query' | 'body' | 'acceptsAnyBody'>

/** Sends a request with a timeout, and opens a session first if there is none. */
const send = <Reply>(client: HttpClient, path: string, call: Call, trace: string, signal?: AbortSignal) =>
  requestWithTimeout(
    limited =>
      withSession(async session => {
        const headers = {...getHeaders(trace), ...session}
        return (await client.send<Reply>({...call, url: `${getBaseUrl()}${path}`, headers, signal: limited})).body
      }),
    signal,
  )

const describe = ({contentReference, contentId, publicationPageId, publicationIdentifier}: MarkedArticle) => ({
  contentReference,
  publicationId: publicationIdentifier.publicationId,
  contentPackageId: publicationIdentifier.contentPackageId,
  publicationPageId,
  contentId,
})

export function requestContentMarkers(article: MarkedArticle, signal?: AbortSignal) {
  traceId = createUuid()
  return send<{markers?: Markers}>(markerClient, MARKERS, {method: 'GET', query: describe(article)}, traceId, signal)
}

const change = (call: Call, signal?: AbortSignal) => send(markerClient, MARKERS, {...call, acceptsAnyBody: true}, traceId, signal)

export const bookmark = (article: MarkedArticle, signal?: AbortSignal) =>
  change({method: 'PUT', query: describe(article), body: {MarkerType: 'Bookmark'}}, signal)

export const deleteBookmark = (article: MarkedArticle, signal?: AbortSignal) =>
  change({method: 'DELETE', query: {markerType: 'Bookmark', ...describe(article)}}, signal)

const readPage = record<BookmarkedArticlePage>({data: listOf(record<BookmarkedArticle>()), nextPageReference: text})

export async function requestBookmarkedArticleList(nextPageReference = '', signal?: AbortSignal) {
  const query = {nextPageReference, pageSize: DEFAULT_PAGE_SIZE}
  const reply = await send(overviewClient, `${MARKERS}/overview`, {method: 'GET', query}, createUuid(), signal)
  const page = readPage(reply)
  if (!page) throw new Error('The response is not a list of saved articles')
  return page
}
