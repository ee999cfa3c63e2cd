/**
 * Returns `fetch` options that bypass the HTTP cache, for files that can change without a new URL. On phones, `fetch` ignores the
 * `cache` option, so this sets the `Cache-Control` header.
 */
export const bypassCache = (headers?: Record<string, string>): RequestInit => ({
  headers: {...headers, 'Cache-Control': 'no-cache'},
})
