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

/** Whether the address is a secure one on a host that a pattern names; "*." stands for any subdomain. */
export function validateUrlIsWhitelisted(address: string, patterns: string[]) {
  const {protocol, hostname} = parse(address) ?? {}
  if (hostname === undefined) return false
  const isLocal = hostname === LOCAL && patterns.includes(LOCAL)
  return (protocol === 'https:' || (protocol === 'http:' && isLocal)) && patterns.some(matches(hostname))
}

const isOnDeviceWebapp = (address: string) => {
  const root = `file://${webappRootPath}`
  // Parsed first: "…/ondevicewebapp/../" leads out of the folder.
  return address.startsWith(root) && !!parse(address)?.href.startsWith(parse(root)!.href)
}

/** A publisher on this machine may go without a certificate, but only under this one of its names. */
const withLocalName = (text: string) => text.replace(/^(http:\/\/)?127\.0\.0\.1(?![^:/?#])/, `$1${LOCAL}`)

/** Whether a page at this address may have tokens, the reader's storage and sign-ins. */
export function isAuthorizedWebappSource(address: string) {
  if (isOnDeviceWebapp(address)) return true
  const {whitelistedDomains, uatWhitelistedDomains = []} = config.sharedStorage
  if (!whitelistedDomains) return false
  const forTests = IS_UAT_BUILD ? [...uatWhitelistedDomains, ...(device.isEmulator ? [LOCAL] : [])] : []
  return validateUrlIsWhitelisted(withLocalName(address), [...whitelistedDomains, ...forTests].map(withLocalName))
}
