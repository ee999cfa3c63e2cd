import {TError} from '#/backend/errors/coded-error'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {dataClient} from '#/backend/requests/backend-clients'
import type {HttpRequest} from '#/backend/requests/http-client'

type RequestOptions = Pick<HttpRequest, 'headers' | 'timeout' | 'retries' | 'signal'>

async function fetchBody<Body>(request: HttpRequest): Promise<Body> {
  try {
    return (await dataClient.send<Body>(request)).body
  } catch (error) {
    throw new TError('D05001', error)
  }
}

const toAbsoluteUrl = (path: string) => (path.includes('http') ? path : `${getBaseUrl()}${path}`)

/**
 * Client for the data service and the newer backend endpoints. All methods resolve with the response body, and wrap errors in a
 * `TError` with the code "D05001".
 */
export const ApiManager = {
  /** The underlying HTTP client, for callers that also need the status or the headers of the response. */
  client: dataClient,

  get: <Body>(path: string) => fetchBody<Body>({method: 'GET', url: `${getBaseUrl()}${path}`}),
  /** Takes a path of the backend or an absolute URL. */
  post: <Body>(path: string, body: unknown = {}) => fetchBody<Body>({method: 'POST', url: toAbsoluteUrl(path), body}),
  postWithHeaders: <Body>(path: string, body: unknown = {}, options: RequestOptions = {}) =>
    fetchBody<Body>({...options, method: 'POST', url: toAbsoluteUrl(path), body}),

  getFullUrl: <Body>(url: string) => fetchBody<Body>({method: 'GET', url}),
  getAbsolute: <Body>(url: string) => fetchBody<Body>({method: 'GET', url}),
  getFullWithParameters: <Body>(url: string, query: HttpRequest['query']) => fetchBody<Body>({method: 'GET', url, query}),
  getFullWithHeaders: <Body>(url: string, options: RequestOptions) => fetchBody<Body>({...options, method: 'GET', url}),
}
