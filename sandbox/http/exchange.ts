import type {IncomingHttpHeaders} from 'node:http'

/** A call as the publisher sees it. `origin` is the address under which the caller reached this server. */
export interface Call {
  method: string
  path: string
  /** Values of a name that is repeated stand in one text, with commas between them. */
  query: Record<string, string>
  headers: IncomingHttpHeaders
  body: unknown
  origin: string
  params: Record<string, string>
}

export interface Reply {
  status?: number
  headers?: Record<string, string | string[]>
  /** Records and lists go out as JSON, texts and bytes as they are. */
  body?: unknown
  /** All at once without it. */
  bytesPerSecond?: number
}

export type Answer = (call: Call) => Reply | Promise<Reply>

/** "POST /path/{name}" with the function that answers it; `{name*}` also takes slashes. */
export type Routes = Record<string, Answer>

/** Thrown by an answer that doesn't accept the call. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown,
  ) {
    super(typeof body === 'string' ? body : JSON.stringify(body))
  }
}

export const notFound = (what: string) => new Refusal(404, {error: `There is no ${what}.`})
