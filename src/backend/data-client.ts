import {TError} from '#/backend/errors/coded-error'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {dataClient} from '#/backend/requests/backend-clients'
import type {HttpRequest} from '#/backend/requests/http-client'

type RequestOptions = Pick<HttpRequest, 'headers' | 'timeout' | 'retries' | 'signal'>

async function getBody<Body>(request: HttpRequest): Promise<Body> {
  try {
    return (await dataClient.send<Body>(request)).body
  } catch (error) {
    throw new TError('D05001', error)
  }
}

const addressOf = (path: string) => (path.includes('http') ? path : `${getBaseUrl()}${path}`)

/**
 * Client for the data service and the newer backend endpoints. All methods resolve with the response body, and wrap errors in a
 * `TError` with the code "D05001".
 */
export const ApiManager = {
  /** The underlying HTTP client, for callers that also need the status or the headers of the response. */
  client: dataClient,

  get: <Body>(path: string) => getBody<Body>({method: 'GET', url: `${getBaseUrl()}${path}`}),
  /** Takes a path of the backend or an absolute URL. */
  post: <Body>(path: string, body: unknown = {}) => getBody<Body>({method: 'POST', url: addressOf(path), body}),
  postWithHeaders: <Body>(path: string, body: unknown = {}, options: RequestOptions = {}) =>
    getBody<Body>({...options, method: 'POST', url: addressOf(path), body}),

  getFullUrl: <Body>(url: string) => getBody<Body>({method: 'GET', url}),
  getAbsolute: <Body>(url: string) => getBody<Body>({method: 'GET', url}),
  getFullWithParameters: <Body>(url: string, query: HttpRequest['query']) => getBody<Body>({method: 'GET', url, query}),
  getFullWithHeaders: <Body>(url: string, options: RequestOptions) => getBody<Body>({...options, method: 'GET', url}),
}
