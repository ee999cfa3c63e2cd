import {config} from '#/core/config/config'
import {IS_UAT_BUILD} from '#/core/constants'
import {webappRootPath} from '#/core/file-system/app-paths'
import {device} from '#/platform/device'

const LOCALHOST = 'localhost'

const parseUrl = (url: string) => {
  try {
    return new URL(url)
  } catch {
    return undefined
  }
}

function matchesPattern(host: string, pattern: string) {
  if (!pattern.startsWith('*.')) return host === pattern
  const domain = pattern.slice(2)
  return host === domain || host.endsWith(`.${domain}`)
}

/**
 * Whether the URL uses HTTPS and its host matches one of the patterns. Only `localhost` may also use HTTP. "*.a.example" matches
 * a.example and all of its subdomains.
 */
export function validateUrlIsWhitelisted(url: string, patterns: string[]) {
  const {protocol, hostname} = parseUrl(url) ?? {}
  if (hostname === undefined) return false
  const isAllowedLocalhost = hostname === LOCALHOST && patterns.includes(LOCALHOST)
  const isProtocolAllowed = protocol === 'https:' || (protocol === 'http:' && isAllowedLocalhost)
  return isProtocolAllowed && patterns.some(pattern => matchesPattern(hostname, pattern))
}

const isOnDeviceWebappUrl = (url: string) => {
  const rootUrl = `file://${webappRootPath}`
  // Compares parsed URLs, because a URL that contains "/../" may point outside the folder.
  return url.startsWith(rootUrl) && !!parseUrl(url)?.href.startsWith(parseUrl(rootUrl)!.href)
}

/** Replaces "127.0.0.1" with "localhost", the only host that is allowed without HTTPS. */
const replaceLocalIpAddress = (text: string) => text.replace(/^(http:\/\/)?127\.0\.0\.1(?![^:/?#])/, `$1${LOCALHOST}`)

/** Whether a page with this URL may request tokens, use the shared storage and start a login. */
export function isAuthorizedWebappSource(url: string) {
  if (isOnDeviceWebappUrl(url)) return true
  const {whitelistedDomains, uatWhitelistedDomains = []} = config.sharedStorage
  if (!whitelistedDomains) return false
  const domains = [...whitelistedDomains]
  if (IS_UAT_BUILD) domains.push(...uatWhitelistedDomains)
  if (IS_UAT_BUILD && device.isEmulator) domains.push(LOCALHOST)
  return validateUrlIsWhitelisted(replaceLocalIpAddress(url), domains.map(replaceLocalIpAddress))
}
