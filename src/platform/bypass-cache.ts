/**
 * Bypasses the HTTP cache: the storage may serve a new version of a file under the same address. Phones support only the header.
 */
export const bypassCache = (headers?: Record<string, string>): RequestInit => ({
  headers: {...headers, 'Cache-Control': 'no-cache'},
})
