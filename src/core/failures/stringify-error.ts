/** The text of any thrown value. Never fails. */
export function stringifyError(value: unknown): string {
  try {
    return String(value)
  } catch {
    return Object.prototype.toString.call(value)
  }
}
