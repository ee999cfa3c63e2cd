/** Scripts can't set the `Cookie` header in a browser. The browser sends the stored cookies automatically. */
export const cookieOptions = (): RequestInit => ({})

/** Stores the cookies in the browser, which then sends them with each request. */
export const storeCookies = (cookies: string[]) => {
  for (const cookie of cookies) document.cookie = `${cookie}; path=/; SameSite=Lax`
}
