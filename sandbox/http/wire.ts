import type {IncomingMessage, ServerResponse} from 'node:http'
import {setTimeout as wait} from 'node:timers/promises'
import {gzipSync} from 'node:zlib'

import type {Reply} from './handler'

const exposed = ['x-amz-meta-orbel-md5-checksum', 'Content-Length', 'ETag']

const LOCAL = /^(?:(?:.+\.)?localhost|127\.0\.0\.1|\[::1\])$/

const nameIn = (address: string) => (URL.canParse(address) ? new URL(address).hostname : '')

/**
 * Allows requests from other local origins, because the development server has its own port. Other sites must not have access:
 * they could read passwords in the recorded requests, and replace the app's page by setting faults.
 */
const mayCall = (origin: string, host = '') => LOCAL.test(nameIn(origin)) || nameIn(origin) === nameIn(`http://${host}`)

export function crossOriginHeaders({headers}: IncomingMessage): Record<string, string> {
  if (!headers.origin || !mayCall(headers.origin, headers.host)) return {}
  return {
    'Access-Control-Allow-Origin': headers.origin,
    'Access-Control-Allow-Credentials': 'true',
    'Access-Control-Allow-Methods': 'GET, HEAD, POST, PUT, DELETE',
    'Access-Control-Allow-Headers': headers['access-control-request-headers'] ?? '',
    'Access-Control-Expose-Headers': exposed.join(', '),
    Vary: 'Origin',
  }
}

export const readQuery = (query: URLSearchParams) =>
  Object.fromEntries([...query.keys()].map(name => [name, query.getAll(name).join(',')]))

export async function readBody(request: IncomingMessage): Promise<unknown> {
  const parts: Buffer[] = []
  for await (const part of request) parts.push(part)
  const text = Buffer.concat(parts).toString()
  if (!text) return undefined
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

function toBytes(body: unknown): {bytes: Buffer; type?: string} {
  if (body === undefined) return {bytes: Buffer.alloc(0)}
  if (Buffer.isBuffer(body)) return {bytes: body}
  if (typeof body === 'string') return {bytes: Buffer.from(body), type: 'text/plain; charset=utf-8'}
  return {bytes: Buffer.from(JSON.stringify(body)), type: 'application/json; charset=utf-8'}
}

const packable = /^(text\/|application\/(json|javascript|wasm)|image\/svg)/

export function send(
  request: IncomingMessage,
  response: ServerResponse,
  {status = 200, headers = {}, body, bytesPerSecond}: Reply,
) {
  const {bytes, type} = toBytes(body)
  response.statusCode = status
  if (type) response.setHeader('Content-Type', type)
  for (const [name, value] of Object.entries(headers)) response.setHeader(name, value)
  const acceptsGzip = String(request.headers['accept-encoding'] ?? '').includes('gzip')
  const packs = acceptsGzip && bytes.length > 1000 && packable.test(String(response.getHeader('Content-Type')))
  const sent = packs ? gzipSync(bytes, {level: 6}) : bytes
  if (packs) response.setHeader('Content-Encoding', 'gzip')
  if (status !== 204) response.setHeader('Content-Length', sent.length)
  if (request.method === 'HEAD') return void response.end()
  if (bytesPerSecond) return void trickle(response, sent, bytesPerSecond)
  response.end(sent)
}

async function trickle(response: ServerResponse, bytes: Buffer, bytesPerSecond: number) {
  const step = Math.ceil(bytesPerSecond / 4)
  for (let at = 0; at < bytes.length && !response.destroyed; at += step) {
    response.write(bytes.subarray(at, at + step))
    await wait(250)
  }
  response.end()
}
