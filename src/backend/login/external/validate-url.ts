const URL_PATTERN = /^(?:https?:\/\/)?([a-z\d.-]+)(?::\d+)?(?:\/[a-z\d%_.~+/-]*)?(?:\?[a-z\d;&%_.~+=-]*)?(?:#[a-z\d_/-]*)?$/i
const IP_ADDRESS = /^\d{1,3}(?:\.\d{1,3}){3}$/
const LABEL = /^[a-z\d](?:[a-z\d-]*[a-z\d])?$/i
const TOP_LEVEL_DOMAIN = /^[a-z]{2,}$/i

function isDomain(host: string) {
  const labels = host.split('.')
  const topLevelDomain = labels.pop()!
  return labels.length > 0 && labels.every(label => LABEL.test(label)) && TOP_LEVEL_DOMAIN.test(topLevelDomain)
}

/** Whether a URL from the backend may be opened for login or logout. */
export function validateURL(url: string) {
  const host = URL_PATTERN.exec(url)?.[1]
  return host !== undefined && (IP_ADDRESS.test(host) || isDomain(host))
}
