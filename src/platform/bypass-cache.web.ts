/** `no-store` also keeps the response out of the cache. Otherwise, the files of an edition would be stored twice. */
export const bypassCache = (): RequestInit => ({cache: 'no-store'})
