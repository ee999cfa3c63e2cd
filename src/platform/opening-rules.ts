const REFUSED = new Set(['javascript', 'data', 'file', 'content', 'intent', 'about', 'blob'])

/** Returns the scheme of a URL. Ignores spaces and control characters, as browsers do. */
export const schemeOf = (address: string) =>
  /^([a-z][a-z0-9+.-]*):/i.exec(address.replace(/[\u0000-\u0020]/g, ''))?.[1]?.toLowerCase()

/**
 * URLs may come from pages, links and messages, so schemes that run code or read local files are blocked. URLs without a scheme
 * are blocked too, because a browser would load them in the app's window.
 */
export const mayOpen = (address: string) => {
  const scheme = schemeOf(address)
  return scheme !== undefined && !REFUSED.has(scheme)
}

export const assertMayOpen = (address: string) => {
  if (!mayOpen(address)) throw new Error(`Refused to open a URL with the scheme "${schemeOf(address) ?? ''}:"`)
}
