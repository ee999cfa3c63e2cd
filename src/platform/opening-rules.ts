const REFUSED = new Set(['javascript', 'data', 'file', 'content', 'intent', 'about', 'blob'])

/** The scheme as a browser reads it: blanks and control characters in front or within don't hide it. */
export const schemeOf = (address: string) =>
  /^([a-z][a-z0-9+.-]*):/i.exec(address.replace(/[\u0000-\u0020]/g, ''))?.[1]?.toLowerCase()

/**
 * Addresses come from outside (pages, links, messages), so what runs code or reads local files stays shut. So does what has no
 * scheme: a browser would lead the application's own window there.
 */
export const mayOpen = (address: string) => {
  const scheme = schemeOf(address)
  return scheme !== undefined && !REFUSED.has(scheme)
}

export const assertMayOpen = (address: string) => {
  if (!mayOpen(address)) throw new Error(`Refused to open an address with the scheme "${schemeOf(address) ?? ''}:"`)
}
