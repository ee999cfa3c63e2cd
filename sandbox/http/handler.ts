import type {IncomingHttpHeaders} from 'node:http'

/**
 * A request to the simulated publisher. `origin` contains the host name that the client has used, such as `localhost` or
 * `127.0.0.1`.
 */
export interface Call {
  method: string
  path: string
  /** If a parameter is repeated, its values are joined with commas. */
  query: Record<string, string>
  headers: IncomingHttpHeaders
  body: unknown
  origin: string
  params: Record<string, string>
}

export interface Reply {
  status?: number
  headers?: Record<string, string | string[]>
  /** Objects and arrays are sent as JSON, strings and buffers unchanged. */
  body?: unknown
  /** Limits the transfer rate. By default the body is sent at once. */
  bytesPerSecond?: number
}

export type Handler = (call: Call) => Reply | Promise<Reply>

/** Handlers by method and path, such as `GET /path/{name}`. A placeholder `{name*}` also matches slashes. */
export type Routes = Record<string, Handler>

/** Thrown by a handler to reject a request. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown,
  ) {
    super(typeof body === 'string' ? body : JSON.stringify(body))
  }
}

export const notFound = (what: string) => new Refusal(404, {error: `There is no ${what}.`})
