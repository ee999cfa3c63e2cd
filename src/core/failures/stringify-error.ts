/** Converts any thrown value to a string. Never throws. */
export function stringifyError(value: unknown): string {
  try {
    return String(value)
  } catch {
    return Object.prototype.toString.call(value)
  }
}
