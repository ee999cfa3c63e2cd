/**
 * Returns `fetch` options for requests with a `Cookie` header. iOS and Android would replace this header with their own cookies,
 * unless the request omits credentials.
 */
export const cookieOptions = (headers: Record<string, string> = {}): RequestInit =>
  headers.Cookie === undefined ? {} : {credentials: 'omit'}

/** Does nothing on phones, where requests send the cookies in the `Cookie` header. */
export const storeCookies = (_cookies: string[]) => undefined
