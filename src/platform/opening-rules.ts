const REFUSED = new Set(['javascript', 'data', 'file', 'content', 'intent'])

/** The scheme as a browser reads it: blanks and control characters in front or within don't hide it. */
export const schemeOf = (address: string) =>
  /^([a-z][a-z0-9+.-]*):/i.exec(address.replace(/[\u0000-\u0020]/g, ''))?.[1]?.toLowerCase()

/** Addresses come from outside (pages, links, messages), so what runs code or reads local files stays shut. */
export const mayOpen = (address: string) => !REFUSED.has(schemeOf(address) ?? '')

export const assertMayOpen = (address: string) => {
  if (!mayOpen(address)) throw new Error(`Refused to open an address with the scheme "${schemeOf(address)}:"`)
}
