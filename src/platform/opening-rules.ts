const BLOCKED_SCHEMES = new Set(['javascript', 'data', 'file', 'content', 'intent', 'about', 'blob'])

/** Returns the scheme of a URL. Ignores spaces and control characters, as browsers do. */
export const getScheme = (url: string) => /^([a-z][a-z0-9+.-]*):/i.exec(url.replace(/[\u0000-\u0020]/g, ''))?.[1]?.toLowerCase()

/**
 * URLs may come from pages, links and messages, so schemes that run code or read local files are blocked. URLs without a scheme
 * are blocked too, because a browser would load them in the app's window.
 */
export const mayOpen = (url: string) => {
  const scheme = getScheme(url)
  return scheme !== undefined && !BLOCKED_SCHEMES.has(scheme)
}

export const assertMayOpen = (url: string) => {
  if (!mayOpen(url)) throw new Error(`Refused to open a URL with the scheme "${getScheme(url) ?? ''}:"`)
}
