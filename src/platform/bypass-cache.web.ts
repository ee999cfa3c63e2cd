/** `no-store` also keeps the response out of the HTTP cache. Otherwise, downloaded files would be stored twice. */
export const bypassCache = (): RequestInit => ({cache: 'no-store'})
