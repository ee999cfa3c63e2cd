/** iOS and Android would replace the `Cookie` header with their own cookies, so requests with this header omit credentials. */
export const cookieOptions = (headers: Record<string, string> = {}): RequestInit =>
  headers.Cookie === undefined ? {} : {credentials: 'omit'}

/** Does nothing on phones, where requests send these cookies in the `Cookie` header. */
export const storeCookies = (_cookies: string[]) => undefined
