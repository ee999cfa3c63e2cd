/** For a request with a "Cookie" header of its own: the system's cookies would take its place. */
export const ownCookies: RequestInit = {credentials: 'omit'}
