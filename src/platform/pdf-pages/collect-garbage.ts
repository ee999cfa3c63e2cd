/**
 * Forces a garbage collection in Chromium, where the garbage in a worker can grow to many times the memory that drawing needs. No
 * API does this, but Chromium collects all garbage before it rejects an allocation that is too large for any device. Other
 * engines collect garbage in time and simply reject the allocation.
 */
export const collectGarbage = () => {
  try {
    return new ArrayBuffer(2 ** 34)
  } catch {
    return undefined
  }
}
