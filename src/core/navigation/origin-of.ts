/** Returns undefined if the URL is invalid. */
export function originOf(address: string) {
  try {
    return new URL(address).origin
  } catch {
    return undefined
  }
}
