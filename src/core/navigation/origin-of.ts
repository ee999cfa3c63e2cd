/** Scheme and host of an address; nothing for what isn't one. */
export function originOf(address: string) {
  try {
    return new URL(address).origin
  } catch {
    return undefined
  }
}
