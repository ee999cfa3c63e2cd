/**
 * Returns the domain of a link such as "scheme://domain/path?name=value". `URL` isn't used, because these links have no valid
 * host.
 */
export function getUrlDomain(url: string) {
  const urlWithoutScheme = removeScheme(url)
  return urlWithoutScheme ? urlWithoutScheme.split(/[/?#]/, 1)[0] : undefined
}

function getUrlPath(url: string) {
  const urlWithoutScheme = removeScheme(url)
  if (!urlWithoutScheme) return undefined
  const path = urlWithoutScheme.slice(urlWithoutScheme.indexOf('/'), getPathEnd(urlWithoutScheme))
  return urlWithoutScheme.includes('/') && path ? path : '/'
}

const getPathEnd = (urlWithoutScheme: string) => {
  const queryIndex = urlWithoutScheme.indexOf('?')
  const endIndex = queryIndex < 0 ? urlWithoutScheme.indexOf('#') : queryIndex
  return endIndex < 0 ? undefined : endIndex
}

export function getUrlQueryParams(url: string) {
  const queryIndex = url.indexOf('?')
  return new URLSearchParams(queryIndex < 0 ? '' : url.slice(queryIndex + 1))
}

export const getUrlDetails = (url: string) => ({
  domain: getUrlDomain(url),
  path: getUrlPath(url),
  params: getUrlQueryParams(url),
})

const removeScheme = (url: string) => {
  const separatorIndex = url.indexOf('://')
  return separatorIndex < 0 ? undefined : url.slice(separatorIndex + 3)
}
