import type {Host} from '../host'
import {host} from './host'

/** The system's cookies, by host and name. */
const jar = new Map<string, Map<string, string>>()

const hostOf = (url: string) => /^\w+:\/\/([^/:]+)/.exec(url)?.[1] ?? ''

/**
 * Sends a request that uses the system's cookie store: stored cookies replace the `Cookie` header, and cookies in the response
 * are stored.
 */
export const requestWithCookies: Host['request'] = async (method, url, headers, body) => {
  const own = jar.get(hostOf(url)) ?? new Map<string, string>()
  jar.set(hostOf(url), own)
  const cookie = [...own].map(pair => pair.join('=')).join('; ')
  const answer = await host.request(method, url, cookie ? {...headers, Cookie: cookie} : headers, body)
  const [, name, value] = /^([^=]+)=([^;]*)/.exec(answer.headers['set-cookie'] ?? '') ?? []
  if (name) own.set(name, value!)
  return answer
}
