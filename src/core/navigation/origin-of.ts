/** Returns undefined if the URL is invalid. */
export function originOf(url: string) {
  try {
    return new URL(url).origin
  } catch {
    return undefined
  }
}
