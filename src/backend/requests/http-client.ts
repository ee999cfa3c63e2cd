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
  acceptsAnyBody?: boolean
  /** Accepts any response body, even an HTML page. For requests where only the status matters. */
  ignoresBody?: boolean
  /** Bypasses HTTP caches. */
  bypassesCache?: boolean
  /** In milliseconds. */
  timeout?: number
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
   * Rejects with a `TransportError` unless the status is 2xx and the body is empty or JSON. `acceptsAnyBody` and `ignoresBody`
   * allow other bodies.
   */
  send: <Body = unknown>(request: HttpRequest) => Promise<HttpReply<Body>>
}

const DEFAULT_TIMEOUT = 60_000

const PAGE = /^\s*<(!doctype |html)/i

export function createHttpClient({
  requestInterceptors = [],
  responseInterceptors = [],
  retries = 0,
  retryDelay = 0,
  neverRetried = [],
}: HttpClientOptions = {}): HttpClient {
  const attempt = async (request: HttpRequest) => {
    let prepared = request
    for (const step of requestInterceptors) prepared = await step(prepared)
    const reply = await transfer(prepared)
    return responseInterceptors.reduce((result, step) => step(result), reply)
  }

  const send = async (request: HttpRequest, attemptsLeft = request.retries ?? retries): Promise<HttpReply> => {
    try {
      return await attempt(request)
    } catch (error) {
      const {status} = error as TransportError
      if (attemptsLeft <= 0 || request.signal?.aborted || (status && neverRetried.includes(status))) throw error
      if (retryDelay) await setTimeoutPromise(retryDelay)
      return send(request, attemptsLeft - 1)
    }
  }

  return {send: <Body>(request: HttpRequest) => send(request) as Promise<HttpReply<Body>>}
}

async function transfer(request: HttpRequest): Promise<HttpReply> {
  const {signal, end} = limitTime(request)
  try {
    const response = await fetch(withQuery(request), {
      method: request.method,
      signal,
      ...withBody(request),
      ...cookieOptions(request.headers),
      ...(request.bypassesCache && bypassCache(request.headers)),
    })
    const text = await response.text()
    const body = parse(text)
    if (!response.ok) throw new TransportError(`Request failed with status code ${response.status}`, response.status, body)
    // On Android, an aborted response may resolve with an incomplete body. If the body isn't JSON, it was probably sent by a
    // proxy and not by the backend.
    const isAccepted = request.ignoresBody || !text || body !== text || (request.acceptsAnyBody && !PAGE.test(text))
    if (signal.aborted || !isAccepted) throw new Error('The response is incomplete or not from the backend')
    return {status: response.status, headers: response.headers, body}
  } catch (error) {
    if (error instanceof TransportError) throw error
    throw new TransportError(signal.aborted && !request.signal?.aborted ? 'Request timed out' : 'Network request failed')
  } finally {
    end()
  }
}

function limitTime({timeout = DEFAULT_TIMEOUT, signal}: HttpRequest) {
  const controller = new AbortController()
  const stop = () => controller.abort()
  const timer = setTimeout(stop, timeout)
  if (signal?.aborted) stop()
  signal?.addEventListener('abort', stop)
  const end = () => {
    clearTimeout(timer)
    signal?.removeEventListener('abort', stop)
  }
  return {signal: controller.signal, end}
}

function withQuery({url, query = {}}: HttpRequest) {
  const pairs = Object.entries(query).flatMap(([key, values]) =>
    [values].flat().flatMap(value => (value === undefined ? [] : [`${encodeURIComponent(key)}=${encodeURIComponent(value)}`])),
  )
  return pairs.length ? `${url}${url.includes('?') ? '&' : '?'}${pairs.join('&')}` : url
}

function withBody({headers, body}: HttpRequest): RequestInit {
  if (body === undefined || typeof body === 'string') return {headers, body}
  return {headers: {'Content-Type': 'application/json', ...headers}, body: JSON.stringify(body)}
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
