import {config} from '#/core/config/config'
import {IS_UAT_BUILD} from '#/core/constants'
import {webappRootPath} from '#/core/file-system/app-paths'
import {device} from '#/platform/device'

const LOCAL = 'localhost'

const parse = (address: string) => {
  try {
    return new URL(address)
  } catch {
    return undefined
  }
}

const matches = (host: string) => (pattern: string) =>
  pattern.startsWith('*.') ? host === pattern.slice(2) || host.endsWith(pattern.slice(1)) : host === pattern

/**
 * Whether the URL uses HTTPS and its host matches one of the patterns. Only `localhost` may also use HTTP. "*.a.example" matches
 * a.example and all of its subdomains.
 */
export function validateUrlIsWhitelisted(address: string, patterns: string[]) {
  const {protocol, hostname} = parse(address) ?? {}
  if (hostname === undefined) return false
  const isLocal = hostname === LOCAL && patterns.includes(LOCAL)
  return (protocol === 'https:' || (protocol === 'http:' && isLocal)) && patterns.some(matches(hostname))
}

const isOnDeviceWebapp = (address: string) => {
  const root = `file://${webappRootPath}`
  // Compares parsed URLs, because a URL that contains "/../" may point outside the folder.
  return address.startsWith(root) && !!parse(address)?.href.startsWith(parse(root)!.href)
}

/** Replaces "127.0.0.1" with "localhost", the only host that is allowed without HTTPS. */
const withLocalName = (text: string) => text.replace(/^(http:\/\/)?127\.0\.0\.1(?![^:/?#])/, `$1${LOCAL}`)

/** Whether a page with this URL may request tokens, use the shared storage and start a login. */
export function isAuthorizedWebappSource(address: string) {
  if (isOnDeviceWebapp(address)) return true
  const {whitelistedDomains, uatWhitelistedDomains = []} = config.sharedStorage
  if (!whitelistedDomains) return false
  const forTests = IS_UAT_BUILD ? [...uatWhitelistedDomains, ...(device.isEmulator ? [LOCAL] : [])] : []
  return validateUrlIsWhitelisted(withLocalName(address), [...whitelistedDomains, ...forTests].map(withLocalName))
}
