/**
 * Chromium lets a worker's garbage grow to many times what drawing needs, keeps it for long, and has no call to collect it.
 * But it does so before it refuses memory that no device has. Other engines tidy up by themselves, and just refuse.
 */
export const collectGarbage = () => {
  try {
    return new ArrayBuffer(2 ** 34)
  } catch {
    return undefined
  }
}
