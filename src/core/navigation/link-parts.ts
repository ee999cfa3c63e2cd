/**
 * Returns the domain of a link such as "scheme://domain/path?name=value". `URL` isn't used, because these links have no valid
 * host.
 */
export function getUrlDomain(url: string) {
  const rest = afterScheme(url)
  return rest ? rest.split(/[/?#]/, 1)[0] : undefined
}

function getUrlPath(url: string) {
  const rest = afterScheme(url)
  if (!rest) return undefined
  const path = rest.slice(rest.indexOf('/'), endOfPath(rest))
  return rest.includes('/') && path ? path : '/'
}

const endOfPath = (rest: string) => {
  const query = rest.indexOf('?')
  const end = query < 0 ? rest.indexOf('#') : query
  return end < 0 ? undefined : end
}

export function getUrlQueryParams(url: string) {
  const start = url.indexOf('?')
  return new URLSearchParams(start < 0 ? '' : url.slice(start + 1))
}

export const getUrlDetails = (url: string) => ({
  domain: getUrlDomain(url),
  path: getUrlPath(url),
  params: getUrlQueryParams(url),
})

const afterScheme = (url: string) => {
  const start = url.indexOf('://')
  return start < 0 ? undefined : url.slice(start + 3)
}
