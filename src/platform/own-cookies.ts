/** The system's cookies would take the place of a "Cookie" header: a request that has one does without them. */
export const cookiesFor = (headers: Record<string, string> = {}): RequestInit =>
  headers.Cookie === undefined ? {} : {credentials: 'omit'}

/** Requests name them in their "Cookie" header. */
export const takeCookies = (_cookies: string[]) => undefined
