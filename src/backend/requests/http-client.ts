import {TransportError} from '#/backend/requests/transport-error'
import {setTimeoutPromise} from '#/core/wait'
import {bypassCache} from '#/platform/bypass-cache'
import {cookieOptions} from '#/platform/cookies'

type QueryValue = string | number | boolean | undefined

export interface HttpRequest {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  url: string
  headers?: Record<string, string>
  /** Appended to the URL. Undefined values are left out. For an array, the key is repeated for each value. */
  query?: Record<string, QueryValue | QueryValue[]>
  /** Strings are sent unchanged, anything else as JSON. */
  body?: unknown
  /** Also accepts plain text as the response body. HTML pages are still rejected, because they are probably sent by a proxy. */
  acceptsTextResponse?: boolean
  /** Accepts any response body, even an HTML page. For requests where only the status matters. */
  ignoresResponseBody?: boolean
  /** Bypasses HTTP caches. */
  bypassesCache?: boolean
  /** In milliseconds. */
  timeout?: number
  /** The timeout for retries in milliseconds, if it differs from `timeout`. */
  retryTimeout?: number
  /** Number of retries. Overrides the client's default. */
  retries?: number
  signal?: AbortSignal
}

export interface HttpReply<Body = unknown> {
  status: number
  headers: Headers
  body: Body
}

/** Returns a new request and doesn't change the original. */
type RequestInterceptor = (request: HttpRequest) => HttpRequest | Promise<HttpRequest>
type ResponseInterceptor = (reply: HttpReply) => HttpReply

export interface HttpClientOptions {
  /** Run before each attempt, in this order. */
  requestInterceptors?: RequestInterceptor[]
  /** Run for successful responses only. */
  responseInterceptors?: ResponseInterceptor[]
  retries?: number
  /** Milliseconds before each retry. */
  retryDelay?: number
  /** HTTP status codes after which the request isn't retried. */
  neverRetried?: number[]
}

export interface HttpClient {
  /**
   * Rejects with a `TransportError` unless the status is 2xx and the body is empty or JSON. `acceptsTextResponse` and
   * `ignoresResponseBody` allow other bodies.
   */
  send: <Body = unknown>(request: HttpRequest) => Promise<HttpReply<Body>>
}

const DEFAULT_TIMEOUT_MILLIS = 60_000

const HTML_PAGE = /^\s*<(!doctype |html)/i

export function createHttpClient({
  requestInterceptors = [],
  responseInterceptors = [],
  retries = 0,
  retryDelay = 0,
  neverRetried = [],
}: HttpClientOptions = {}): HttpClient {
  const sendOnce = async (request: HttpRequest) => {
    let preparedRequest = request
    for (const interceptor of requestInterceptors) preparedRequest = await interceptor(preparedRequest)
    const reply = await fetchReply(preparedRequest)
    return responseInterceptors.reduce((result, interceptor) => interceptor(result), reply)
  }

  const send = async (request: HttpRequest, attemptsLeft = request.retries ?? retries): Promise<HttpReply> => {
    try {
      return await sendOnce(request)
    } catch (error) {
      const {status} = error as TransportError
      const isRetryUseless = request.signal?.aborted || (status && neverRetried.includes(status))
      if (attemptsLeft <= 0 || isRetryUseless) throw error
      if (retryDelay) await setTimeoutPromise(retryDelay)
      return send({...request, timeout: request.retryTimeout ?? request.timeout}, attemptsLeft - 1)
    }
  }

  return {send: <Body>(request: HttpRequest) => send(request) as Promise<HttpReply<Body>>}
}

async function fetchReply(request: HttpRequest): Promise<HttpReply> {
  const {signal, stopTimeout} = createTimeoutSignal(request)
  try {
    const {headers, body: requestBody} = getHeadersAndBody(request)
    const response = await fetch(getUrlWithQuery(request), {
      method: request.method,
      signal,
      headers,
      body: requestBody,
      ...cookieOptions(headers),
      // Browsers bypass the cache with an option of `fetch`, phones with one more header.
      ...(request.bypassesCache && bypassCache(headers)),
    })
    const text = await response.text()
    const body = parseJsonOrText(text)
    if (!response.ok) throw new TransportError(`Request failed with status code ${response.status}`, response.status, body)
    // On Android, an aborted response may resolve with an incomplete body. If the body isn't JSON, it was probably sent by a
    // proxy and not by the backend.
    const isJson = body !== text
    const isAccepted = request.ignoresResponseBody || !text || isJson || (request.acceptsTextResponse && !HTML_PAGE.test(text))
    if (signal.aborted || !isAccepted) throw new Error('The response is incomplete or not from the backend')
    return {status: response.status, headers: response.headers, body}
  } catch (error) {
    if (error instanceof TransportError) throw error
    const hasTimedOut = signal.aborted && !request.signal?.aborted
    throw new TransportError(hasTimedOut ? 'Request timed out' : 'Network request failed')
  } finally {
    stopTimeout()
  }
}

function createTimeoutSignal({timeout = DEFAULT_TIMEOUT_MILLIS, signal}: HttpRequest) {
  const controller = new AbortController()
  const abort = () => controller.abort()
  const timer = setTimeout(abort, timeout)
  if (signal?.aborted) abort()
  signal?.addEventListener('abort', abort)
  const stopTimeout = () => {
    clearTimeout(timer)
    signal?.removeEventListener('abort', abort)
  }
  return {signal: controller.signal, stopTimeout}
}

function getUrlWithQuery({url, query = {}}: HttpRequest) {
  const pairs = Object.entries(query).flatMap(([key, values]) =>
    [values]
      .flat()
      .filter(value => value !== undefined)
      .map(value => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`),
  )
  if (!pairs.length) return url
  const separator = url.includes('?') ? '&' : '?'
  return `${url}${separator}${pairs.join('&')}`
}

function getHeadersAndBody({headers, body}: HttpRequest): {headers?: Record<string, string>; body?: string} {
  if (body === undefined || typeof body === 'string') return {headers, body}
  return {headers: {'Content-Type': 'application/json', ...headers}, body: JSON.stringify(body)}
}

function parseJsonOrText(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
