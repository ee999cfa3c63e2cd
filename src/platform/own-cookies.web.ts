/** No script may set the "Cookie" header: the browser's own cookies go. */
export const cookiesFor = (): RequestInit => ({})

/** Makes them the browser's own. */
export const takeCookies = (cookies: string[]) => {
  for (const cookie of cookies) document.cookie = `${cookie}; path=/; SameSite=Lax`
}
