/**
 * Bypasses the HTTP cache, because the server may have a new version of the file at the same URL. On phones, `fetch` ignores the
 * `cache` option, so this sets the `Cache-Control` header.
 */
export const bypassCache = (headers?: Record<string, string>): RequestInit => ({
  headers: {...headers, 'Cache-Control': 'no-cache'},
})
