/** No script may set the "Cookie" header: the browser's own cookies go. */
export const cookiesFor = (): RequestInit => ({})
