/** Formats a duration as minutes and seconds, even if it is longer than an hour. */
export function formatSeconds(seconds: number) {
  if (!Number.isFinite(seconds) || seconds < 0) return '0:00'
  return `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`
}
